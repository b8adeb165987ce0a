/*
 * Runs an httplib server on a thread of its own and answers from a table of functions, one for
 * each path. A request goes to `ReplyTo`, which records it and finds its answer, and the reply
 * then goes to `Send`, which turns it into httplib's response. The test and the server's threads
 * share the table and the record, so both are touched only under the mutex.
 */
#include "tests/support/LoopbackServer.hpp"

#include <cstdlib>
#include <map>
#include <mutex>
#include <thread>

#include <httplib.h>

#include "engine/core/Error.hpp"
#include "engine/net/Net.hpp"

namespace engine {
namespace {

constexpr const char* Host = "127.0.0.1";
constexpr const char* ContentType = "application/octet-stream";
constexpr double PatienceSeconds = 30;

void Send(const LoopbackServer::Reply& reply, httplib::Response& response) {
    response.status = reply.status;
    for (const auto& [name, value] : reply.headers) response.set_header(name, value);
    if (reply.hidesSize) {
        // The body is copied into the function, because httplib calls it after `Send` has returned
        // and the reply may be gone.
        response.set_chunked_content_provider(ContentType, [body = reply.body](std::size_t, httplib::DataSink& sink) {
            sink.write(body.data(), body.size());
            sink.done();
            return true;
        });
    } else if (reply.bytesWithheld > 0) {
        // The library keeps asking for the rest until the client leaves or the server stops.
        response.set_content_provider(reply.body.size() + reply.bytesWithheld, ContentType,
                                      [body = reply.body](std::size_t sent, std::size_t, httplib::DataSink& sink) {
                                          // With a body of 3 bytes and 10 withheld, the client is
                                          // promised 13. The first call sends the 3; later calls
                                          // send nothing and pause briefly, so that waiting does
                                          // not keep a processor busy.
                                          if (sent == 0) return sink.write(body.data(), body.size());
                                          std::this_thread::sleep_for(std::chrono::milliseconds(5));
                                          return sink.is_writable();
                                      });
    } else {
        response.set_content(reply.body, ContentType);
    }
}

}  // namespace

struct LoopbackServer::Running {
    Reply ReplyTo(const httplib::Request& asked) {
        // The query is cut from the raw target: "/a?b=1" gives "b=1", and a target without a
        // question mark gives an empty query.
        const std::size_t mark = asked.target.find('?');
        const Request request{asked.method, asked.path, mark == std::string::npos ? "" : asked.target.substr(mark + 1),
                              Headers(asked.headers.begin(), asked.headers.end()), asked.body};
        std::unique_lock lock(mutex);
        requests.push_back(request);
        // An unknown path adds an empty function here, which leads to the 404 below. The answer is
        // copied under the lock but called after it, so a slow one does not block `Serve` or
        // `Requests`.
        const auto answer = answers[request.path];
        lock.unlock();
        return answer ? answer(request) : Reply{404};
    }

    httplib::Server server;
    int port = 0;
    std::thread listener;
    std::mutex mutex;
    std::map<std::string, std::function<Reply(const Request&)>> answers;
    std::vector<Request> requests;
};

LoopbackServer::LoopbackServer() : running(std::make_unique<Running>()) {
    setenv("no_proxy", Host, 1);
    Net::SetStandIn({});
    Net::SetReach(NetReach::LocalNetwork);
    Net::SetPatience(PatienceSeconds);

    httplib::Server& server = running->server;
    const auto handle = [this](const httplib::Request& request, httplib::Response& response) {
        Send(running->ReplyTo(request), response);
    };
    server.Get(".*", handle).Post(".*", handle);
    // A connection that is kept open would hold up the end of the test.
    server.set_keep_alive_max_count(1);
    // Binding comes before the thread starts, so the port is known and `Address` works as soon as
    // the constructor is done.
    running->port = server.bind_to_any_port(Host);
    if (running->port < 0) Fail("no free port on {}", Host);
    running->listener = std::thread([&server] { server.listen_after_bind(); });
    while (!server.is_running()) std::this_thread::yield();
}

LoopbackServer::~LoopbackServer() {
    // The listener returns only once the server stops, so joining first would wait forever.
    running->server.stop();
    running->listener.join();
}

std::string LoopbackServer::Address(std::string_view path) const {
    return fmt::format("http://{}:{}{}", Host, running->port, path);
}

void LoopbackServer::Serve(std::string path, std::function<Reply(const Request&)> answer) {
    const std::lock_guard lock(running->mutex);
    running->answers[std::move(path)] = std::move(answer);
}

void LoopbackServer::Serve(std::string path, Reply reply) {
    Serve(std::move(path), [reply](const Request&) { return reply; });
}

std::vector<LoopbackServer::Request> LoopbackServer::Requests() const {
    const std::lock_guard lock(running->mutex);
    return running->requests;
}

}  // namespace engine

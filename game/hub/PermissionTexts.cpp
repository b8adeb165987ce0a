#include "game/hub/PermissionTexts.hpp"

#include <string_view>

#include "engine/core/Text.hpp"

namespace game {
namespace {

constexpr std::string_view GameTitle = "Vexhollow";
constexpr std::string_view PermissionName = "\"Write External Storage\"";

struct Request {
    std::string_view title;
    std::string_view description;  ///< {0} is the game, {1} the permission
    std::string_view remind;
};

/// By `PermissionLanguage`.
// clang-format off
constexpr Request Requests[] = {
    {"Dear Survivors,",
     "{0} needs {1} to access game files and perform gameplay features. We will use access for gameplay purposes only, "
     "we do not save any personal information from users!\n\nThanks for your understanding,\n{0} Team",
     "This permission is required so you can receive bonus rewards ingame.\nGo to enable it in Game's Settings\n"},
    {"Liebe Überlebende,",
     "{0} braucht {1}, um auf Spieldateien zuzugreifen. Wir nutzen den Zugriff nur für das Spiel und speichern keine "
     "persönlichen Daten!\n\nDanke für euer Verständnis,\ndas {0}-Team",
     "Diese Berechtigung ist für Bonusbelohnungen nötig.\nAktiviere sie in den Einstellungen des Spiels\n"},
    {"Дорогие выжившие!",
     "{0} требуется {1} для доступа к файлам игры. Доступ нужен только для игры, личные данные мы не храним!\n\n"
     "Спасибо за понимание,\nкоманда {0}",
     "Это разрешение нужно для получения бонусов.\nВключите его в настройках игры\n"},
    {"Chers survivants,",
     "{0} a besoin de {1} pour accéder aux fichiers du jeu. Cet accès ne sert qu'au jeu et nous ne gardons aucune "
     "donnée personnelle !\n\nMerci de votre compréhension,\nl'équipe {0}",
     "Cette autorisation est nécessaire pour recevoir des bonus.\nActivez-la dans les paramètres du jeu\n"},
    {"Cari sopravvissuti,",
     "{0} richiede {1} per accedere ai file di gioco. L'accesso serve solo al gioco e non salviamo dati personali!\n\n"
     "Grazie per la comprensione,\nil team di {0}",
     "Questo permesso serve per ricevere i bonus.\nAttivalo nelle impostazioni del gioco\n"},
    {"生存者の皆さんへ",
     "{0}はゲームファイルへのアクセスに{1}を必要とします。ゲーム以外には使用せず、個人情報は保存しません。\n\n"
     "ご理解ありがとうございます。\n{0}チーム",
     "ボーナスを受け取るにはこの権限が必要です。\nゲームの設定で有効にしてください\n"},
    {"親愛的倖存者：",
     "{0}需要{1}權限以存取遊戲檔案。此權限僅用於遊戲，我們不會儲存任何個人資料！\n\n感謝您的理解，\n{0}團隊",
     "領取額外獎勵需要此權限。\n請在遊戲設定中開啟\n"},
    {"亲爱的幸存者：",
     "{0}需要{1}权限以访问游戏文件。此权限仅用于游戏，我们不会保存任何个人信息！\n\n感谢您的理解，\n{0}团队",
     "领取额外奖励需要此权限。\n请在游戏设置中开启\n"},
    {"Queridos supervivientes:",
     "{0} necesita {1} para acceder a los archivos del juego. ¡Solo lo usamos para el juego y no guardamos datos "
     "personales!\n\nGracias por vuestra comprensión,\nel equipo de {0}",
     "Este permiso es necesario para recibir bonificaciones.\nActívalo en los ajustes del juego\n"},
    {"เรียนผู้รอดชีวิต",
     "{0} ต้องใช้ {1} เพื่อเข้าถึงไฟล์เกม เราใช้สิทธิ์นี้เพื่อการเล่นเกมเท่านั้น และไม่เก็บข้อมูลส่วนตัว!\n\n"
     "ขอบคุณที่เข้าใจ\nทีมงาน {0}",
     "ต้องใช้สิทธิ์นี้เพื่อรับรางวัลโบนัส\nโปรดเปิดในการตั้งค่าเกม\n"},
    {"생존자 여러분께",
     "{0}은(는) 게임 파일에 접근하기 위해 {1} 권한이 필요합니다. 게임에만 사용하며 개인 정보는 저장하지 않습니다!\n\n"
     "이해해 주셔서 감사합니다.\n{0} 팀",
     "보너스 보상을 받으려면 이 권한이 필요합니다.\n게임 설정에서 켜 주세요\n"},
    {"Gửi những người sống sót,",
     "{0} cần quyền {1} để truy cập tệp trò chơi. Chúng tôi chỉ dùng cho trò chơi và không lưu thông tin cá nhân!\n\n"
     "Cảm ơn bạn đã thông cảm,\nđội ngũ {0}",
     "Cần quyền này để nhận phần thưởng thêm.\nHãy bật trong cài đặt trò chơi\n"},
    {"Caros sobreviventes,",
     "{0} precisa de {1} para acessar os arquivos do jogo. O acesso serve só ao jogo e não guardamos dados "
     "pessoais!\n\nObrigado pela compreensão,\nequipe {0}",
     "Esta permissão é necessária para receber bônus.\nAtive-a nas configurações do jogo\n"},
    {"Sevgili hayatta kalanlar,",
     "{0}, oyun dosyalarına erişmek için {1} iznine ihtiyaç duyar. Bunu yalnızca oyun için kullanır, kişisel bilgi "
     "saklamayız!\n\nAnlayışınız için teşekkürler,\n{0} ekibi",
     "Bonus ödüller için bu izin gerekir.\nOyunun ayarlarından açın\n"},
    {"Para penyintas,",
     "{0} memerlukan {1} untuk mengakses berkas permainan. Akses hanya dipakai untuk permainan dan kami tidak "
     "menyimpan data pribadi!\n\nTerima kasih atas pengertiannya,\nTim {0}",
     "Izin ini diperlukan untuk menerima hadiah bonus.\nAktifkan di pengaturan permainan\n"},
};
// clang-format on
static_assert(std::size(Requests) == static_cast<std::size_t>(PermissionLanguage::Indonesia) + 1);

}  // namespace

std::vector<std::string> StoragePermissionTexts(PermissionLanguage language) {
    const Request& request = Requests[static_cast<std::size_t>(language)];
    return {std::string(request.title), engine::Fill(request.description, GameTitle, PermissionName),
            std::string(request.remind)};
}

}  // namespace game

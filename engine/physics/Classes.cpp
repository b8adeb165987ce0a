/*
 * Hands the layer table and the three physics components to the class list in one call.
 */
#include "engine/physics/Classes.hpp"

#include "engine/physics/Body.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/Joint.hpp"
#include "engine/physics/LayerTable.hpp"

namespace engine {

void ListPhysicsClasses() { Class::List<LayerTable, Collider, Body, Joint>(); }

}  // namespace engine

/*
 * Names for fighting; an unset RangeType is RightHanded, since None is -1.
 */
namespace Tavrel.Game.Core;

public enum DamageType { None, Hit, Shoot, Radiation, ToxicGas }

public enum CombatType { None, Melee, Range }

public enum RangeType { None = -1, RightHanded, LeftHanded, TwoHanded }

public enum NotificationType { Damage, Heal, Text }

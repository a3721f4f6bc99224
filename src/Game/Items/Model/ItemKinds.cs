namespace Kestrin.Holdfast;

// The numbers are stored with items and must stay as they are.

public enum RaidFactions { None = -1, AGR = 0, Institute = 1, Rebel = 2, Smuggler = 3 }
public enum WeaponModification { None = -1, Barrel = 0, Receiver = 1, Optics = 2, Stock = 3, Silencer = 4, Designator = 5, Collimator = 6 }
public enum WeaponModificationSlot { Barrel, Receiver, Optics, Stock, Underbarrel, Tactical }
public enum WeaponType { None = -1, Melee = 1, Range = 2 }
public enum MeleeType { None = -1, Unarmed = 0, OneHanded = 1, TwoHanded = 2 }
public enum BodyParts { Hair, Head, Beard, Torso, Shoulders, Arms, Hands, Legs, Feet }

public enum WeaponSubtype
{
    None = -1, Unarmed = 0, Dagger = 11, Sword = 12, Axe = 13, Hammer = 14, Mace = 15, Spear = 16,
    Crossbow = 51, Pistol = 52, Revolver = 53, AssaultRifle = 54, AutomaticShotgun = 55, SniperRifle = 56, Machinegun = 57,
}

/// <summary>What the price rules tell apart.</summary>
public enum ItemNameCategory
{
    Weapons, Clothes, Food, CollectiveFood, CookedFood, Resources, MinedResources, Heal, Furniture, Building,
    FurnitureCompleted, VehiclesCompleted, Mechanism, CardAccess, Trash, Modifiers, HomeFurniture, WeaponUnique,
}

/// <summary>Where on the body something is worn.</summary>
public enum EquipmentName { Head, Body, Legs, Boots, Weapon, Bag, Skillbar }

/// <summary>Where the hero keeps what he never throws away or leaves behind unasked: in his bag, or in a box at home.</summary>
public enum Keeping { None, WithHim, AtHome }

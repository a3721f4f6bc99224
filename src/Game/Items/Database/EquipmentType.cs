namespace Kestrin.Holdfast;

/// <param name="blockTypes">What can't be worn together with it.</param>
public sealed record EquipmentType(string name, EquipmentName equipmentName, string[] blockTypes);

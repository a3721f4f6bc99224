namespace Tavrel.Inventory;

/// <summary>The number of each is the ID of its repair blueprint.</summary>
public enum RepairOptions { Set1 = 11001, Set2, Set3, Set4, Set5, Set6, Set7, Set8, Set9, Set10, Set11, Set12, Set13, Set14, Set15, Set16, Set17 }

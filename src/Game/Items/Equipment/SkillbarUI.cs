namespace Kestrin.Holdfast;

/// <summary>The pocket: things that are used by a key, without opening the bag.</summary>
public class SkillbarUI : ItemCollectionBase
{
    /// <summary>The key of each slot.</summary>
    public Key[] keys { get; set; } = [];

    protected override void Frame()
    {
        if (Controls.IsTyping) return;
        for (uint i = 0; i < Math.Min(keys.Length, collectionSize); i++)
            if (Controls.WasPressed(keys[i])) this[i].TriggerUse();
    }
}

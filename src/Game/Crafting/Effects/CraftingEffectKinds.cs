using Kestrin.Holdfast;

namespace Tavrel.Game.Crafting;

/// <summary>Flames, smoke, sparks or dust while it works, and their light.</summary>
public class CraftingEffectFire : CraftingEffect
{
    public ParticleEmitter[] _fire = [];
    public PointLight? _light;

    protected override void Created()
    {
        base.Created();
        _light?.Enabled = false;
    }

    protected override void ShowEffect()
    {
        bool burns = IsCrafting();
        _light?.Enabled = burns;
        foreach (var emitter in _fire)
        {
            emitter.Enabled = burns; // a cold one costs nothing
            if (burns && !emitter.IsEmitting) emitter.Play();
        }
    }
}

/// <summary>A saw, a wheel or sails turn while it works.</summary>
public sealed class CraftingEffectMill : CraftingEffectFire
{
    public TurningObject? rotorBlades;

    protected override void ShowEffect()
    {
        base.ShowEffect();
        rotorBlades?.Enabled = IsCrafting();
    }
}

/// <summary>A dryer: meat hangs on it while anything is in its slots.</summary>
public sealed class CraftingEffectMeatDryer : CraftingEffectFire
{
    public SceneObject? meatModelPart;

    protected override void ShowEffect()
    {
        base.ShowEffect();
        meatModelPart?.SetActive(State is { } state
            && (state.GetCountCraftLimitedTo_RawItems() > 0 || state.rewardsForCraft.Exists(made => made.count != 0)));
    }
}

/// <summary>Shows the model of what it makes.</summary>
public sealed class CraftingEffectSkinDryer : CraftingEffect
{
    public (ItemName Item, SceneObject Model)[] itemsOnSkinDryer = [];

    protected override void ShowEffect()
    {
        foreach (var (item, model) in itemsOnSkinDryer) model.SetActive(State?.rewardsForCraft is [var first, ..] && first.id == (uint)item);
    }
}

/// <summary>A plant for each piece of the harvest: first the ripe ones, then those that still grow.</summary>
public sealed class CraftingEffectGarden : CraftingEffect
{
    public Dictionary<ItemName, (Model Growthing, Model Ripe)> itemsOnGarden = [];
    public Prop[] itemPositions = [];

    protected override void ShowEffect()
    {
        uint ripe = 0, growing = 0;
        (Model Growthing, Model Ripe) plant = default;
        if (State is { rewardsForCraft: [var harvest, ..] } state && itemsOnGarden.TryGetValue((ItemName)harvest.id, out plant))
        {
            uint possible = state.PossibleCrafts(), done = Math.Min(possible, state.GetCountCraftLimitedTo_PastTime());
            ripe = harvest.count + done * harvest.countForOne;
            growing = (possible - done) * harvest.countForOne;
        }
        for (int i = 0; i < itemPositions.Length; i++)
        {
            itemPositions[i].Object.SetActive(i < ripe + growing);
            if (i < ripe + growing) itemPositions[i].Model = i < ripe ? plant.Ripe : plant.Growthing;
        }
    }
}

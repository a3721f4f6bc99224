/*
 * A single endless routine walks the shared list of effects, which
 * CraftingEffect.StartShowingEffect fills through AddEffect. Spreading the refreshes over frames
 * keeps their cost from falling on one frame.
 */
namespace Tavrel.Game.Crafting;

/// <summary>Refreshes the effects of the benches at home: one in a frame, and then none for two seconds.</summary>
public sealed class CraftingEffectController : Component
{
    private const float SecondsBetweenRounds = 2;

    private static readonly InstanceHolder<CraftingEffectController> only = new();
    private static readonly PerRun<List<CraftingEffect>> effects = new(() => []);

    /// <summary>Makes the controller of the active scene.</summary>
    public static void Create()
    {
        if (only.Value == null) new SceneObject(nameof(CraftingEffectController)).Add<CraftingEffectController>();
    }

    public static void AddEffect(CraftingEffect effect)
    {
        effects.Value.RemoveAll(known => known == null);
        // An effect may register repeatedly, yet is refreshed once a round.
        if (!effects.Value.Contains(effect)) effects.Value.Add(effect);
    }

    protected override void Created() => only.Claim(this);
    protected override void Started() => StartRoutine(ShowEffects());

    private static IEnumerator<Wait> ShowEffects()
    {
        while (true)
        {
            // Count is read anew at each step because AddEffect can change the list during the
            // wait.
            for (int i = 0; i < effects.Value.Count; i++)
            {
                // Skipped entries use up no frame.
                if (effects.Value[i].OrNone() is not { IsActive: true } effect) continue;
                effect.Refresh();
                yield return Wait.Frame;
            }
            // This wait also keeps the endless loop from spinning when nothing is listed.
            yield return Wait.Seconds(SecondsBetweenRounds);
        }
    }
}

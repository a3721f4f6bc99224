/*
 * Static events carrying a unique name drive the bench's animator and its one sound source, and
 * each handler ignores names that aren't its own. A bench repaired earlier is set up in Started
 * from the stored number, while a repair during play goes through RepairRoutine. Both the
 * automatic loop and the sound of a craft start in PlayLoop.
 */
using Tavrel.Game.Core;
using Tavrel.Inventory;

namespace Tavrel.Game.Crafting;

/// <summary>Moves a bench that had to be repaired, and plays its sounds.</summary>
public sealed class CraftingBenchController : Component
{
    private const float SecondsOfRepair = 1.2f;

    public Animator? anim;
    public SoundSource audioSource = null!;
    public SoundClip? repairAudioClip, craftingAudioClip;
    public CraftingLayout? craftingLayout;

    /// <summary>The unique name of the bench's mechanism.</summary>
    public string mechanismName = "";

    /// <summary>The stored number that is 1 once the bench is repaired.</summary>
    public string objectRepairedKey = "";

    /// <summary>Whether the bench is heard whenever it is whole, with or without work.</summary>
    public bool isAutoCrafting;

    public void Repaired(string uniqueName)
    {
        if (uniqueName == mechanismName) StartRoutine(RepairRoutine());
    }

    protected override void SwitchedOn()
    {
        MechanismTrigger.OnMechanismFinished += Repaired;
        CraftingLayout.OnCraftStarted += StartCraft;
        CraftingLayout.OnCraftFinished += StopCraft;
    }

    protected override void SwitchedOff()
    {
        // These must mirror SwitchedOn: the events are static, so a handler left behind would
        // still be called for a switched-off bench and would be added twice at the next switching
        // on.
        MechanismTrigger.OnMechanismFinished -= Repaired;
        CraftingLayout.OnCraftStarted -= StartCraft;
        CraftingLayout.OnCraftFinished -= StopCraft;
    }

    protected override void Started()
    {
        if (PlayerPrefsExtend.GetInt(objectRepairedKey) != 1) return;
        anim?.SetTrigger("isRepaired");
        if (isAutoCrafting) PlayLoop();
    }

    private void StartCraft(string uniqueName)
    {
        // Without a layout the right side is null, so no named craft matches.
        if (uniqueName != craftingLayout?.uniqueName) return;
        anim?.SetBool("isCrafting", true);
        PlayLoop();
    }

    private void StopCraft(string uniqueName)
    {
        if (uniqueName != craftingLayout?.uniqueName) return;
        anim?.SetBool("isCrafting", false);
        // An automatic bench keeps its loop between crafts; only its animation stops.
        if (!isAutoCrafting) audioSource.Stop();
    }

    private IEnumerator<Wait> RepairRoutine()
    {
        yield return Wait.Frame;
        anim?.SetTrigger("isRepaired");
        audioSource.PlayOnce(repairAudioClip);
        yield return Wait.Seconds(SecondsOfRepair);
        if (isAutoCrafting) PlayLoop();
    }

    private void PlayLoop()
    {
        // A loop that is already running isn't started over when a craft begins on an automatic
        // bench.
        if (audioSource.IsPlaying) return;
        audioSource.Clip = craftingAudioClip;
        audioSource.Loop = true;
        audioSource.Play();
    }
}

namespace Tavrel.Game.Characters;

/// <summary>A machine that the hero can attack and break. Quests are told as of a killed enemy, and its place remembers it.</summary>
public class StationaryDeviceCharacterController : RememberedDeviceController
{
    /// <summary>Plays the break at the trigger "Die".</summary>
    public Animator? BreakingState;

    /// <summary>Swapped as the break begins.</summary>
    public SceneObject? BreakingStateOff, BreakingStateOn;

    /// <summary>Takes the place of the breaking model at the end of its clip.</summary>
    public SceneObject? BrokenState;

    public override void Die()
    {
        if (isBroken) return;
        base.Die();
        Breaking();
        QuestBus.Send(this, $"EnemyDead:{LocalizationNameKey}:{Scenes.Active.Name}");
    }

    // ---- Events of the breaking clip ----

    public void SwapContainer()
    {
        BreakingState?.Object.SetActive(false);
        BrokenState?.SetActive(true);
    }

    public void BreakSoundStart() => Object.GetInChildren<SoundSource>()?.Play();

    protected override void Created()
    {
        base.Created();
        if (BreakingState != null) animator = BreakingState;
    }

    protected override void Breaking()
    {
        base.Breaking();
        BreakingState?.Object.SetActive(true);
        if (BreakingStateOff != null)
        {
            BreakingStateOn?.SetActive(true);
            BreakingStateOff.SetActive(false);
        }
        animator?.SetTrigger("Die");
    }
}

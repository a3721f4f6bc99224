using Tavrel.Game.Core;

namespace Tavrel.Game.Interaction;

/// <summary>A bonfire that a quest wants lit. It is cold again on the next visit.</summary>
public sealed class FireObject : InteractionObject
{
    /// <summary>Seconds until it burns, and as many again until the quest is told.</summary>
    public float startLightDelay = 1;

    /// <summary>Holds the emitters.</summary>
    public SceneObject? fireParticles;
    public PointLight? fireLight;
    public SoundSource? fireAudio;
    public SceneObject? exclamationNote;
    public string questID = "";

    /// <summary>Whether the quest has come to that. Lit too early, it would burn out before anybody asks for it.</summary>
    public Func<bool> IsDue = static () => true;

    public override bool CanInteract
    {
        get => base.CanInteract && IsDue();
        set => base.CanInteract = value;
    }

    public FireObject()
    {
        interactionType = InteractionType.Interacting;
        IgnoreAuto = true;
    }

    protected override void Used()
    {
        if (!CanInteract) return;
        CanInteract = false;
        StartRoutine(LightFireRoutine(startLightDelay));
        DoActionsOnApplyInteraction();
    }

    protected override void Started()
    {
        base.Started();
        Burn(false);
    }

    private void Burn(bool isLit)
    {
        foreach (var emitter in fireParticles?.GetAllInChildren<ParticleEmitter>() ?? []) emitter.Emits = isLit;
        fireLight?.Enabled = isLit;
        fireAudio?.Enabled = isLit;
    }

    private IEnumerator<Wait> LightFireRoutine(float delay)
    {
        yield return Wait.Seconds(delay);
        Burn(true);
        exclamationNote?.SetActive(false);
        yield return Wait.Seconds(delay);
        QuestBus.Send(this, "BoneireLit:" + questID);
    }
}

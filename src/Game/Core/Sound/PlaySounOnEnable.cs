namespace Tavrel.Game.Core;

/// <summary>The sound of a quest alert, which pauses the hero when it opens.</summary>
public sealed class PlaySounOnEnable : Component, IQuestListener
{
    public SoundSource? audioSource;

    public void OnOpenPopup() => AudioSettings.Instance?.SetMixerSound(audioSource)?.Play();

    protected override void Created() => QuestBus.Listen(this, "Pause Player");
    protected override void Destroyed() => QuestBus.Leave(this);

    void IQuestListener.Heard(QuestMessage message)
    {
        if (message.Sender?.ToString()?.Contains("Quest Alert UI") == true) OnOpenPopup();
    }
}

/*
 * Describes four message rows around one sound source: play, stop, mute on pause and unmute on
 * unpause. The rows are built from the fields when the table is first wanted, so both message
 * names must be set by then, while the clip is read when the play message comes. Switching on
 * finds or adds the source, routes it to a mixer and only then lets the base class listen.
 */
using Tavrel.Game.Core;

namespace Tavrel.Game.Quests;

public enum QuestAudioSourceParent { Self, MainCamera, QuestConfiguration, ObjectWithTag, ObjectWithName }

public enum MixerGroup { None, Sound, Music }

/// <summary>Plays and stops a sound on messages, and mutes it while somebody speaks.</summary>
public sealed class QuestAudioControl : QuestScript
{
    public QuestAudioSourceParent type = QuestAudioSourceParent.MainCamera;

    /// <summary>The tag or the name of the object that sounds.</summary>
    public string id = "";
    public MixerGroup mixerGroup;
    public SoundClip? audioClip;
    public bool loop;
    public string messagePlay = "", messageStop = "";
    public SoundSource? audioSource;

    protected override void Describe()
    {
        WithSource(messagePlay, source =>
        {
            source.Clip = audioClip ?? source.Clip;
            source.Stop();
            source.Play();
            Log.Detail("Quest audio play " + messagePlay);
        });
        WithSource(messageStop, source =>
        {
            source.Stop();
            Log.Detail("Quest audio stop " + messageStop);
        });
        // The play row leaves the mute as it is, so a sound started between these two messages
        // stays muted until the second.
        WithSource(TimeScaleForMessage.Pause, source => source.Mute = true);
        WithSource(TimeScaleForMessage.Unpause, source => source.Mute = false);
    }

    protected override void SwitchedOn()
    {
        // A source set beforehand is kept; without a parent the field stays null and the rows do
        // nothing.
        if (audioSource == null && FindParent() is { } parent) audioSource = parent.Get<SoundSource>() ?? parent.Add<SoundSource>();
        if (mixerGroup == MixerGroup.Sound) AudioSettings.Instance?.SetMixerSound(audioSource);
        if (mixerGroup == MixerGroup.Music) AudioSettings.Instance?.SetMixerMusic(audioSource);
        if (loop && audioSource != null) audioSource.Loop = true;
        base.SwitchedOn();
    }

    /// <summary>
    /// Tested when the message comes, since the rows may be built before the source is found.
    /// </summary>
    private void WithSource(string message, Action<SoundSource> action) => On(message).If(() => audioSource != null).Do(() => action(audioSource!));

    private SceneObject? FindParent() => type switch
    {
        QuestAudioSourceParent.Self => Object,
        QuestAudioSourceParent.MainCamera => Camera.Main?.Object,
        QuestAudioSourceParent.QuestConfiguration => MiniQuestsController.Instance?.Object,
        QuestAudioSourceParent.ObjectWithTag => World.FindTagged(id),
        _ => World.FindObject(id),
    };
}

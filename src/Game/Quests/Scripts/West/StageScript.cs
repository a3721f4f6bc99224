using Tavrel.Game.Characters;
using Tavrel.Game.Hero;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Quests;

/// <summary>A script that stages one quest in its scene, and goes with all that stands below it once that quest is over.</summary>
public abstract class StageScript : QuestScript
{
    /// <summary>The clip of somebody's last breath.</summary>
    protected const string LastBreath = "Take 001";

    public string QuestID = "", QuestMessage = "";

    protected JournalQuest Staged => Journal(QuestID);

    /// <summary>Sent when a companion walks into the volume on its object.</summary>
    protected virtual string? EscapeMessage => null;

    /// <summary>Everybody on or below that object can't be talked to any more.</summary>
    public static void Mute(SceneObject? person)
    {
        person.OrNone()?.GetInChildren<NPC_BarObject>()?.Enabled = false;
        person.OrNone()?.GetInChildren<NPC_InteractionObject>()?.Close();
    }

    /// <summary>The people below the script fall silent, and die.</summary>
    protected void Dies(QuestScriptRow row) => row.Wait(1.6f).Do(() => Mute(Object)).Wait(1.4f).Play(LastBreath).Do(() => Mute(Object));

    /// <summary>He falls silent and dies, seen from nearby. The view stays until he has lain still for a moment, and nobody speaks meanwhile. Whoever closes a window meanwhile still sees him fall.</summary>
    protected static QuestScriptRow LastMoments(QuestScriptRow row, SceneObject? who)
    {
        const float Silence = 0.3f, Breath = 2.7f, UntilHeIsGone = 0.8f, SecondsToFall = 2, Stillness = 0.5f, UntilTheFarewell = 4;
        return row.Do(() => Mute(who)).Do(() => HeroRemarks.KeepQuiet(Breath + SecondsToFall + UntilTheFarewell)).Wait(Silence)
            .Do(() => Stay(Breath + SecondsToFall + Stillness)).Wait(Breath)
            .Do(() => { if (CameraController.Instance is { IsWitnessing: false }) Stay(SecondsToFall + Stillness); })
            .Play(LastBreath, who).Wait(UntilHeIsGone);

        void Stay(float seconds)
        {
            if (who.OrNone() is { } dying) CameraController.Instance?.Witness(dying.Position, seconds);
        }
    }

    /// <summary>The first row of most tables.</summary>
    protected void LeaveUnlessRunning() => AtStart.If(Staged.Absent | Staged.Successful).DestroySelf().Stop();

    /// <summary>A row for a scene that starts while any of these nodes is active.</summary>
    protected QuestScriptRow StartingAt(params string[] nodes) => AtStart.If(Staged.At(nodes));

    protected override void VolumeEntered(Collider other)
    {
        base.VolumeEntered(other);
        bool isCompanion = other.Object.Tag == QuestCharacterController.AssistantTag || other.Object.Get<FollowerCharacterController>() != null;
        if (isCompanion && EscapeMessage != null) QuestBus.Send(this, EscapeMessage);
    }
}

/*
 * Takes a follower under this object, poses him on command and hands him back. SetQuestReference
 * must come first: it restores the stored state, starts listening and asks for the follower, whose
 * answer reaches Heard and fills bindedNPC. Pose commands then bind him and trigger the Poser,
 * while Release frees him and turns isActive off, after which BindNPC does nothing. The quest tag
 * named by decoratorID keeps isActive between visits.
 */
using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Locations;
using static Tavrel.Game.Characters.NpcEvents;

namespace Tavrel.Game.Quests;

/// <summary>Holds a follower in a pose, lying or tied, at the quest's messages. Whether it still does is kept in a tag of the quest.</summary>
public sealed class NpcStateDecorator : Component, IQuestListener, ISaveable
{
    public const string LyingTrigger = "Lying", StandTiedTrigger = "StandTied", StopTrigger = "Stop";

    private static readonly string[] commands = [SET_LYING, SET_STAND_TIED, SET_DECORATOR_STOP, SET_DECORATOR_DISABLED, SET_DECORATOR_DESTROYED];

    private Quest? quest;
    private string decoratorID = "";

    /// <summary>Where he is put; its own place without one.</summary>
    public SceneObject? NpcPosition;

    /// <summary>Without one, the follower's own animator plays the poses.</summary>
    public Animator? decoratorAnimator;

    public bool isActive { get; private set; } = true;
    public FollowerCharacterController? bindedNPC { get; private set; }

    /// <summary>
    /// Its own animator comes first, whatever isActive says; the follower's is used only while
    /// active, so a late command cannot pose a man already released.
    /// </summary>
    private Animator? Poser => decoratorAnimator.OrNone() ?? (isActive ? bindedNPC.OrNone()?.animator : null);

    /// <param name="actionMessage">One of its commands, obeyed at once; or empty.</param>
    public void SetQuestReference(Quest? quest, string decoratorID, string decoratedNpcID, string actionMessage = "")
    {
        this.quest = quest;
        this.decoratorID = decoratorID;
        // An empty tag is skipped here because Load destroys the object when it gets no text;
        // without a tag isActive stays true.
        if (quest?.GetTag(decoratorID) is { Length: > 0 } stored) Load(stored);
        QuestBus.Listen(this, NPC_INSTANCE, decoratedNpcID);
        foreach (string command in commands) QuestBus.Listen(this, command, decoratorID);
        // Asked after listening, so that an immediate answer is heard, and before the action
        // message, whose pose needs bindedNPC.
        QuestBus.Send(this, $"{GET_NPC_STATE}:{decoratedNpcID}");
        if (actionMessage.Length > 0) Heard(new(this, actionMessage, decoratorID));
    }

    public void Heard(QuestMessage message)
    {
        switch (message.Name)
        {
            case NPC_INSTANCE when message.Sender is FollowerCharacterController follower:
                bindedNPC = follower;
                break;
            case SET_LYING or SET_STAND_TIED:
                BindNPC();
                Poser?.Restart();
                Poser?.SetTrigger(message.Name == SET_LYING ? LyingTrigger : StandTiedTrigger);
                break;
            case SET_DECORATOR_STOP:
                Poser?.SetTrigger(StopTrigger);
                break;
            case SET_DECORATOR_DISABLED:
                decoratorAnimator.OrNone()?.Enabled = false;
                // Release must precede Save, so that false is stored; the next SetQuestReference
                // then loads it and BindNPC returns at once.
                Release();
                Save();
                break;
            case SET_DECORATOR_DESTROYED:
                Release();
                Remove();
                break;
        }
    }

    /// <summary>Called by the clip that ends a pose.</summary>
    public void OnDecoratorDisabled()
    {
        // Freed before the message goes out, so listeners find the follower already unparented.
        Release();
        QuestBus.Send(this, $"{ON_DECORATOR_DISABLED}:{decoratorID}");
    }

    public void Save() => quest?.SetTag(decoratorID, JsonHelper.WriteRecord(new NPC_decorator_questSO { isActive = isActive }));

    public void Load(string? dataJson)
    {
        if (string.IsNullOrEmpty(dataJson)) Object.Destroy();
        else isActive = JsonHelper.ReadRecord<NPC_decorator_questSO>(dataJson).isActive;
    }

    public void Remove() => quest?.DeleteTag(decoratorID);

    protected override void Created() => decoratorAnimator ??= Object.Get<Animator>();

    protected override void Destroyed() => QuestBus.Leave(this);

    private void BindNPC()
    {
        if (!isActive || bindedNPC == null) return;
        bindedNPC.Object.SetParent(Object);
        bindedNPC.movementController.TeleportTo((NpcPosition.OrNone() ?? Object).Position);
        // With a separate animator for the pose, the follower's own is turned off until Release
        // turns it on again.
        if (decoratorAnimator != null) bindedNPC.animator.Enabled = false;
    }

    private void Release()
    {
        // A follower who was never bound, or has since been given another parent, is left alone;
        // isActive goes off either way.
        if (bindedNPC != null && bindedNPC.Object.Parent == Object)
        {
            // Only without a separate animator is his own one playing the pose, so only then does
            // it need the Stop trigger.
            if (decoratorAnimator == null) bindedNPC.animator.SetTrigger(StopTrigger);
            bindedNPC.Object.SetParent(null);
            bindedNPC.animator.Enabled = true;
        }
        isActive = false;
    }
}

namespace Tavrel.Content.Quests;

/// <summary>What the people and things of a staged scene can be made to do.</summary>
internal static class Acting
{
    private const float SecondsUntilOutOfSight = 7;

    /// <summary>The thing is shown and hidden with that group.</summary>
    public static SceneObject Into(this SceneObject thing, SceneObject group)
    {
        thing.SetParent(group, keepPlace: true);
        thing.SetActive(true);
        return thing;
    }

    /// <param name="sends">The message of each talk. Without one he makes small talk when no quest has a word.</param>
    /// <param name="news">A term: what he says instead, as long as he has any.</param>
    public static SceneObject Listens(this SceneObject person, string? sends = null, Func<string?>? news = null)
    {
        person.Add<NPC_InteractionObject>(talk => talk.NameTerm = "NPCs/" + person.Part().NameKey);
        if (sends == null) return person.MakesSmallTalk(news);
        person.Add<SendMessageOnApplyInteraction>(reaction => reaction.sendMessages = [sends]);
        return person;
    }

    /// <summary>When he is spoken to and nobody else has a word.</summary>
    /// <param name="patience">So many seconds scripts have to answer for him. He has to be given this before the message that they wait for.</param>
    public static SceneObject MakesSmallTalk(this SceneObject person, Func<string?>? news = null, float patience = 0) =>
        person.Add<SmallTalker>(talker => (talker.News, talker.Patience) = (news, patience)).Object;

    public static void MakesNoSmallTalk(this SceneObject person) => person.Get<SmallTalker>()?.Destroy();

    /// <summary>At the message he runs towards that spot, and is gone.</summary>
    public static SceneObject RunsOff(this SceneObject person, string message, Vector2 to)
    {
        person.Legs();
        var legs = person.Add<NpcMovementController>(legs => legs.Enabled = false);
        return person.Upon(message, () =>
        {
            StageScript.Mute(person);
            legs.Enabled = true;
            legs.RunToPoint(new SceneObject("Way out") { LocalPosition = new(to.X, 0, to.Y) });
            legs.After(SecondsUntilOutOfSight, () => person.SetActive(false));
        });
    }

    /// <summary>Only while it is shown.</summary>
    /// <param name="message">"Message" or "Message:Parameter".</param>
    public static SceneObject Upon(this SceneObject thing, string message, Action action) => thing.Add<QuestMessageEvent>(wire =>
    {
        var awaited = QuestMessage.Parse(null, message);
        wire.messageText = awaited.Name;
        wire.parameterText = awaited.Parameter;
        wire.onMessage += action;
    }).Object;

    /// <summary>At the message, a line on the HUD.</summary>
    public static SceneObject Remarks(this SceneObject thing, string message, string term) =>
        thing.Upon(message, () => Status.Instance?.AddQuestMessage(term));

    /// <summary>Heard once, wherever the hero stands, unless it belongs to what is skipped of a cut scene.</summary>
    public static void Sound(string name)
    {
        if (!CutScene.IsSkipping) AudioManager.AudioPlayOneShot(new AudioClipInfo { audioClip = Audio.Clip(name) });
    }

    /// <summary>Using it opens the repair window. The place doesn't remember the repair: the quest does.</summary>
    public static SceneObject ToRepair(this SceneObject thing, string questID, string nameTerm, RepairOptions set, ItemName looksLike)
    {
        thing.NeedsRepair(set, ItemManager.database[looksLike].icon!, questID);
        return thing.Usable<RepairObject>("Verb/Repair", nameTerm, broken =>
        {
            broken.MaximumInteractionDistance = 2.2f;
            broken.SpecificRepairOptions = [set];
        }).Object;
    }

    private sealed class SmallTalker : EventOnApplyInteraction
    {
        public Func<string?>? News;
        public float Patience;

        public override void OnApply() => StartRoutine(TalkIfNobodyDoes(Status.Instance?.QuestMessagesAdded));

        private IEnumerator<Wait> TalkIfNobodyDoes(int? said)
        {
            for (float waited = 0; waited <= Patience; waited += GameTime.RealDelta)
            {
                yield return Wait.Frame;
                bool isAnswered = QuestWindows.IsAnyVisible || QuestAlertUI.Instance is { HasAnAnswer: true }
                    || OfferController.Instance is { CountActivePopup: > 0 } || Patience > 0 && Status.Instance?.QuestMessagesAdded != said;
                if (isAnswered) yield break;
            }
            if (OpensCounter()) yield break;
            if (News?.Invoke() is { } news) QuestHelper.ShowAllert(news);
            else QuestHelper.MakeSmallTalk(Object.Part().SmallTalk);
        }

        /// <summary>Whoever waits for supplies speaks of nothing else.</summary>
        private bool OpensCounter()
        {
            var who = Object.Part().Who;
            if (AlchimistQuestController.Instance is not { } requests || requests.Awaited(who).Length == 0) return false;
            requests.ShowWindow(who);
            return true;
        }
    }
}

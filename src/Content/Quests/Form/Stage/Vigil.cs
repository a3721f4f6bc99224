namespace Tavrel.Content.Quests;

/// <summary>
/// Somebody whose time has come. Whoever uses him kneels down beside him and tells the scene's scripts, and nobody has eyes for anything else near him.
/// </summary>
internal sealed class Vigil(QuestStory story, QuestThing dying, string cue) : Staged(story, new(dying.Spot.Scene))
{
    public override void Put()
    {
        if (dying.Interaction is not { IsDying: false } talk) return;
        talk.IsDying = true;
        talk.ObjectVerb = "Verb/SitWith";
        talk.Object.MakesNoSmallTalk();
        talk.Object.Add<Kneels>(beside => beside.Cue = cue);
    }

    private sealed class Kneels : EventOnApplyInteraction
    {
        public string Cue = "";

        public override void OnApply()
        {
            if (!Enabled || PlayerMainCharacterController.Instance is not { } hero) return;
            Enabled = false;
            if (hero.HuntingEnemiesCount == 0) hero.KneelBy(Object, WorkClips.Kneel.Seconds);
            QuestBus.Send(this, Cue);
        }
    }
}

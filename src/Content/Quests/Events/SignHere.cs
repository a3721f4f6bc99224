namespace Tavrel.Content.Quests;

/// <summary>A crate from the Insurer, and three waves who have come to sign for it.</summary>
internal sealed class SignHere() : QuestStory(ReliefDrop.Quest)
{
    protected override void Write()
    {
        TurnsUp(SceneName.Event_AidFromAbove, LocationNameKey.HumanitarianAidEvent, level: 6).ThenSends(DefendBoxControler.CargoFind);
        var crate = At(0, -2);
        Go("Cargo", crate).Until(DefendBoxControler.CargoFound);
        HoldOut(crate, waves: 3);
        Use("Loot", Resident(ReliefDrop.Reward));

        Reward(experience: 200, gold: 5);
    }
}

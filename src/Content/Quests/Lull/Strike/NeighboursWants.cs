using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>The girl at the skylight has caught her own shoe. It doesn't fit any more, and nobody on the roofs can make another.</summary>
internal sealed class SizeThirtyOne() : QuestStory("Side_SizeThirtyOne")
{
    protected override void Write()
    {
        In(SceneName.Flooded_Village);
        var pip = Resident(nameof(TypeCharacter.Pip));
        StartsWith(pip, level: 24, after: AnyOtherBusiness.QuestId);
        Bring("Shoes", pip, Clothes_BootsReinforced);
        Stand("Street", At(12.6f, 1.2f), seconds: 4);
        Talk("Walked", pip);
        Reward(experience: 700, gold: 5, (Food_CookedFish, 3));
    }
}

/// <summary>Dora would like something to chew, once, and to have made none of it.</summary>
internal sealed class NotSoup() : QuestStory("Side_NotSoup")
{
    protected override void Write()
    {
        In(SceneName.Flooded_Village);
        var dora = Resident(nameof(TypeCharacter.Dora));
        StartsWith(dora, level: 24, after: AnyOtherBusiness.QuestId);
        Bring("Cornbread", dora, (Food_Cornbread, 3));
        Talk("Rid", Resident(nameof(TypeCharacter.RebelRid)));
        Talk("Crumbs", dora);
        Reward(experience: 700, gold: 5, (Food_Soup, 4));
    }
}

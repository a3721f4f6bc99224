/*
 * Builds a quest in the easy rocks: from a picnic the hero follows two rows of footprints, fights
 * a miner, then follows a single row to the thief and forgives or punishes him. Write does it all
 * in one pass. The double rows are tied to their steps by With, while the single row belongs to
 * the helper object that Furnish sets up.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>Footprints on the Steps, in pairs and then single. The one who walked on has both lunches.</summary>
internal sealed class CrimeAndPunishment() : QuestStory("Side_CrimeAndPunishment")
{
    private const string OnlyOnePair = "CrimeAndPunishment:OnlyOnePair";

    protected override void Write()
    {
        In(SceneName.LevelRocksEasy);
        StartsWith(Prop("Picnic", QuestProps.Picnic, At(17.4f, -6.4f)), level: 3);

        var pairs = Footprints((18.6f, -4.6f), (22, 3), (29, 10));
        var besideThem = Footprints((17.8f, -4.2f), (21.2f, 3.4f), (28.4f, 10.6f));
        Go("FollowPairs", At(29, 10)).With(pairs, besideThem);
        Kill("KillPartner", At(32, 12), Trade.Miner).With(pairs, besideThem).ThenSends(OnlyOnePair);

        var thief = Person(TypeCharacter.Survivor, At(12.8f, 22.2f, turn: 130), Bearing.Crossed);
        Talk("FollowSingle", thief);
        Either(
            () => Answer("Forgive", thief, Food_WaterBottle).Gives(Weapons_IronPickaxe),
            () => Answer("Punish", thief).Gives((Food_Sandwich, 2)));

        Reward(experience: 160);
        Furnish(SceneName.LevelRocksEasy, site => new SceneObject(Id).Add<CrimeAndPunishmentQuestHelper>(script =>
        {
            script.QuestMessage = "CrimeAndPunishment";
            script.SecondTraces = site.Footprints((30, 14), (27, 21), (15, 22.6f));
            script.SecondTraces.Add<HideObjectWithInactiveQuestNode>(hide =>
            {
                hide._object = script.SecondTraces;
                hide.QuestID = Id;
                // Names the talk and both answers, so the single row is bound to all three. They
                // are plain strings, and a step renamed above must be renamed here.
                hide.nodesArray = ["FollowSingle", "Forgive", "Punish"];
            });
        }));
    }
}

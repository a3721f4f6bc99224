/*
 * Sets a cave quest in which a hurt treasurer is brought water and then points the way to a hidden
 * chest. Write declares the steps, and the Script callback dresses his corner and places him for
 * the helper. His name links the first step to his figure, and the message ItRains, sent once he
 * has the water, is the one the helper is given.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>A miners' savings club pays out on the first rainy day, and has met below ground from the beginning.</summary>
internal sealed class WhatHePutBy() : QuestStory("Side_SurvivorCache")
{
    private const string Treasurer = "Treasurer of the rainy-day box", ItRains = "ItRainsInOldDrift";

    private static readonly Vector2 desk = new(4.6f, -2.6f);
    private static readonly Model club = Lettering.Board("RAINY DAY/CLUB", Paints.Navy, Paints.Paper);

    protected override void Write()
    {
        StartsByScript(level: 4);

        In(SceneName.Cave1);
        Bring("Item", Resident(Treasurer), Food_WaterBottle)
            .From(Box("FireBarrel", Containers.Barrel, At(8, -16.6f), Food_WaterBottle)).ThenSends(ItRains);
        Go("Location", At("SurvivorCache"), radius: 6);
        Kill("Spawn", At(-22, -1), (Trade.Miner, 2));
        // Placed by the same named point as the Location step, so the walk always leads to the
        // chest.
        var putBy = Box("RainyDay", Containers.ToolChest, At("SurvivorCache"))
            .Holding(Clothes_ThoracicTireArmor, (Resources_SmallParcel, 2), Heal_FirstAidKit, Food_RumBottle);
        // Hidden from the start, so that the chest does not give itself away before the quest gets
        // to it.
        putBy.IsHidden = true;
        Search("Loot", putBy);

        Reward(experience: 180, gold: 5, Weapons_Hatchet, (Resources_BrassButton, 5), Food_PeachJam);
        Script<CacheQuestHelper>((script, set) =>
        {
            // Sign, lantern and bedroll are offsets from desk, where the treasurer himself is put,
            // so the corner moves as one.
            set.Site.Put(club, desk.X + 1.7f, desk.Y + 0.4f, 140);
            set.Site.Lantern(desk.X - 1.1f, desk.Y + 1, reach: 6);
            set.Site.Mark(Stock.Bedrolls[0], desk.X + 0.4f, desk.Y + 1.7f, 100);
            script.quest_0 = Id;
            script.QuestMessage = ItRains;
            script.NPC = set.Figure(Treasurer, TypeCharacter.Tuck, desk, 150, Bearing.Hurt,
                $"{CacheQuestHelper.MESSAGE_CACHE_QUESTS}:{CacheQuestHelper.PARAMETR_SPEAK_WITH_CACHE}");
            script.NPC.SetActive(true);
            script.Marker = script.NPC.Marked(2);
        });
    }
}

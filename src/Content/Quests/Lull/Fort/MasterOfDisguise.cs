using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>
/// On the line behind the barracks hangs the T-shirt of somebody who is off duty. Whoever wears it is asked for nothing but to stand in a row, sort
/// stones, and accept a promotion.
/// </summary>
internal sealed class MasterOfDisguise() : QuestStory(QuestId)
{
    public const string QuestId = "Side_MasterOfDisguise";

    protected override void Write()
    {
        In(SceneName.GRA_Outposts);
        var shirt = Takeable("Shirt", QuestProps.ShirtOnLine, At("GraDisguise"));
        StartsWith(shirt, level: 24);
        OnStart(new HoldfastItemQuestAction(Clothes_TShirt, 1));

        Wear("PutOn", Clothes_TShirt);
        Stand("Parade", At("Fourth mark"), seconds: 8).Wearing(Clothes_TShirt);
        var stone = Prop("Stone", QuestProps.StoneOutOfRow, At(6.4f, -16), "Verb/PutBack", seconds: 2);
        stone.Vanishes = true;
        Use("Stone", stone).Wearing(Clothes_TShirt);
        var inItsRow = Scenery(QuestProps.StoneOutOfRow, At(2.95f, -16));
        inItsRow.Stays = true;
        Talk("Report", Person(TypeCharacter.Pell, At(2.6f, 23.4f, turn: 200))).Wearing(Clothes_TShirt).With(inItsRow);

        Reward(experience: 750, gold: 5, Clothes_AGROfficerCap);
        Furnish(SceneName.GRA_Outposts, site => site.Ground.Add<GraChangeClothesController>(script =>
        {
            script.QuestName = Id;
            script.itemsBodyId = [Clothes_TShirt, Clothes_ReinforcedTshirt];
        }));
    }
}

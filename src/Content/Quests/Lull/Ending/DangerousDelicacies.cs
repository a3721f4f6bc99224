using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>
/// The strike is won, from Tuesday on, and the feast has come by parachute. Then the post is packed, weighed and handed to Johnny, and some weeks
/// later there is an answer.
/// </summary>
internal sealed partial class DangerousDelicacies() : QuestStory(QuestId)
{
    public const string QuestId = nameof(Game.Quests.QuestID.Main_DangerousDelicacies);

    private const int SecondsOfSpeech = 100;

    /// <summary>Below the banner on the long roof.</summary>
    private static readonly Vector2 feast = new(-0.3f, 5.4f);

    /// <summary>Along the table: the tins that no gull will touch.</summary>
    private static readonly float[] spoilt = [-3.6f, -1.2f, 1.2f, 3.6f];

    protected override void Write()
    {
        In(SceneName.Flooded_Village);
        StartsWith(Resident(nameof(Dora)), level: 34, after: Lost.QuestId, label: "Main");
        Begins(SceneName.Flooded_Village, with: Dora);

        Feast();
        Parcel();
        SomeWeeksLater();
        Reward(experience: 4500, gold: 25, (Resources_Stamps, 10));
    }

    private void Feast()
    {
        var table = Scenery(EndingProps.LaidTable, At(feast.X, feast.Y));
        var gulls = Extra(At(feast.X, feast.Y), _ => EndingProps.Gulls(new(feast.X, 0, feast.Y)));
        var ross = Person(OldRoss, At("RossFloodedVillage"), Bearing.Standing, "RossOnTheRoof");
        Together([.. spoilt.Select((along, i) => (Action)(() =>
        {
            var tins = Takeable("Tins" + i, EndingProps.Tins, At(feast.X + along, feast.Y - EndingProps.TableReach, turn: 0));
            Use("Clear" + i, tins).Within(SecondsOfSpeech).With(table, gulls, ross);
        }))]);
        Kill("Early", At(6, -2), (Trade.Miner, 2)).With(table, ross);
        Talk("Speech", ross).With(table);
    }

    private void Parcel()
    {
        In(SceneName.Home);
        var scales = Prop("Scales", EndingProps.Scales, At(-6.6f, -2.4f), "Verb/Stamp", seconds: 3);
        Bring("Pack", scales, Resources_PolicyRegister)
            .From(Box("Copy", Containers.SupplyCrate, At(-9.4f, -3.4f, turn: 150), Resources_PolicyRegister));
        var johnny = Person(Johnny, At(21, -2.8f, turn: 260));
        johnny.Vanishes = true;
        Talk("Post", johnny);
    }
}

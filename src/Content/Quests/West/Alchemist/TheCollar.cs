using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>The Institute tracks one of the late shift by a collar. His strange route is a paper round of one house.</summary>
[ContentModule]
internal sealed class TheCollar() : QuestStory("Main_adv_Island_Alchemy_2")
{
    private const string Subject = "SubjectTwelve";

    public static void Register() => Named.Register(Subject, Breed.Bruiser);

    protected override void Write()
    {
        StartsInStory(order: 370, level: 14, after: "Island_Alchemy_1", chapter: "06");

        Go("Location", SceneName.LevelJungleMedium);
        var rut = Footprints((24, -20), (12, -25), (-4, -27), (-20, -25), (-33, -14), (-36, 2), (-33, 14));
        Use("Logger", Prop("Logger", QuestProps.Logger, At(24, -18), "Verb/Read", seconds: 1.5f)).With(rut);
        Go("Follow", At(-36, 2)).With(rut);
        Kill("Subject", At(-33, 14), Named.One(Subject)).With(rut);
        Search("Collar", Box("Lunches", Containers.Sacks, At(-31.4f, 17), Resources_SensorMetalCollar));

        Reward(experience: 1500, gold: 5);
        GoesOnWith("Main_adv_Island_Alchemy_3");
    }
}

/// <summary>For a hero who has lost the collar before Dr Powderpill got it.</summary>
internal sealed class AnotherCollar() : QuestStory(QuestId)
{
    public const string QuestId = "Optional_ReturnOfCollar";

    protected override void Write()
    {
        StartsByScript(level: 14, after: "Main_adv_Island_Alchemy_2");

        Go("Location", SceneName.LevelJungleMedium);
        Kill("Control", At(-20, -25), Breed.Crocodile);
        Search("Collar", Box("Nest", Containers.Sacks, At(-17, -28), Resources_SensorMetalCollar));

        Reward(experience: 100);
    }
}

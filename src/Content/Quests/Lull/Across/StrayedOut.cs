/*
 * Puts together a side quest in the cave: the hero finds a man, speaks into a microphone, which
 * brings visitors, fetches him supplies and walks him out. Write declares all of it in one pass,
 * and what happens later is left to callbacks and to the helper script. The man exists twice, as a
 * resident figure and as a companion, and the escort swaps one for the other.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>A lost assistant tells camera 4 about his day. It has never answered, until somebody finds its microphone.</summary>
internal sealed class StrayedOut() : QuestStory(QuestId)
{
    public const string QuestId = "Side_StrayedOut";

    private const string Lost = "Assistant before camera 4";

    public static readonly Vector2 WayOut = new(-1.6f, -24.6f);

    private static readonly Vector2 before4 = new(0.4f, 8);

    /// <summary>The microphone is heard in the whole cave, and this is the way from there.</summary>
    private static readonly Vector2 beforeTheScreens = new(11, 15);

    protected override void Write()
    {
        StartsByScript(level: 24, after: ThirstForEternalLife.QuestId);

        // Looked up now and captured, since the visitors come only when the microphone step is
        // done.
        string heard = Term("Heard");
        Go("Location", SceneName.Nameless_cave);
        Talk("Find the Assistant", Resident(Lost));
        Use("Answer him", Prop("Microphone", QuestProps.DeskMicrophone, At(21, 18.4f), "Verb/SpeakInto", seconds: 1.5f).InSight())
            .OnDone(new CallQuestAction(_ => Visitors.Come(beforeTheScreens, heard, Trade.Miner, Trade.Miner, Breed.Runner)));
        // One array serves both the demand and the locker, so the locker holds what he asks for.
        ItemSet[] needs = [Heal_FirstAidKit, Food_CoffeeFlask];
        Bring("Bring first aid and kit", Resident(Lost), needs).From(Box("Locker", Containers.MedicineCabinet, At(24.6f, -2.4f, turn: 220), needs));
        // Starts at before4, where the script's figure stands. Hides(Lost) keeps the two from
        // being seen together.
        var assistant = Companion(Person(Assistant, At(before4.X, before4.Y)));
        Escort("Save the Assistant", assistant, At(WayOut.X, WayOut.Y)).Until("AssistantEscaped").Hides(Lost).ThenGoes();

        Reward(experience: 1100, gold: 5, (Resources_Lens, 3));
        Script<StrayedOutQuestHelper>((script, set) =>
        {
            script.FirstAssistant = set.Figure(Lost, Assistant, before4, 60, Bearing.Holding);
            set.Zone(WayOut, radius: 3.5f);
        });
        foreach (var scene in (SceneName[])[SceneName.Second_Isle_Behind_the_bridge, SceneName.Nameless_cave])
            Furnish(scene, site => site.Ground.Add<StartSideQuests>(line =>
            {
                line.quest_0 = ThirstForEternalLife.QuestId;
                line.quest_1 = QuestId;
                line.quest_2 = NamelessAndSecure.QuestId;
            }));
    }
}

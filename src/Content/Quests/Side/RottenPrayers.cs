/*
 * Plays out a cave quest around a gramophone: find a preacher and two cultists, kill them, bring
 * the machine nails and guard it. Write sets the steps, Rehearsal readies the place where clerks
 * are called up, and Programme readies the sign that starts the quest. Furnish adds a hum and
 * candlelight that follow quest progress. The machine, hum and candles take their positions from
 * backRoom, so they move together.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>A choir gets the dead up from its orchestra pit. It is laid to rest, and the singing goes on, because it was a gramophone.</summary>
internal sealed class RottenPrayers() : QuestStory("Side_RottenPrayers")
{
    private const string SideB = "SideB";

    private static readonly Vector2 backRoom = new(17.4f, 1.4f);

    protected override void Write()
    {
        StartsByScript(level: 11);

        In(SceneName.Small_Cave_5_T2);
        var gramophone = Prop("Gramophone", new(Ornaments.Gramophone), At(backRoom.X, backRoom.Y, turn: 135), "Verb/LookInto", seconds: 1);
        gramophone.Vanishes = true;
        // The step ends on a message made of Id and FindCultists, so the sender must use that
        // exact text.
        Go("FindCultists", At(0.6f, -2.4f)).With(gramophone).Until($"{Id}:FindCultists");
        Kill("KilledAll", At(-2.8f, 3), (Breed.Preacher, 1), (Breed.Cultist, 2)).Sends($"{Id}:StartSpawn");

        Use("Listen", gramophone);
        Bring(SideB, gramophone, Resources_Nails).From(Box("Tuner", Containers.ToolChest, At(4, 7.4f, turn: 200), Resources_Nails));
        Defend("Critics", At(0, -2), (Trade.Clerk, 2), (Breed.Spitter, 1)).With(gramophone);

        Reward(experience: 240, gold: 5, HomeFurniture_Gramophone);
        Script<QuestRottenPrayers3Controller>(Rehearsal);
        Script<LetterController>(Programme);
        Furnish(SceneName.Small_Cave_5_T2, site =>
        {
            var quest = new JournalQuest(Id);
            var sideA = site.Hum("gramophone", backRoom.X, 1, backRoom.Y, far: 34).Object;
            var candles = site.Lamp(backRoom.X + 0.8f, 1.6f, backRoom.Y - 0.8f, new(4, 2.6f, 1.1f), 5, flicker: 0.15f).Object;
            Cues.Put(new SceneObject(Id), cues =>
            {
                // The hum lasts until the nails have been brought and SideB is past; the candles
                // burn on through Critics, until the quest has succeeded.
                cues.While(!quest.Past(SideB), sideA);
                cues.While(!quest.Successful, candles);
            });
        });
    }

    private void Rehearsal(QuestRottenPrayers3Controller script, StageSet set)
    {
        set.Zone(default, radius: 6.5f);
        var pit = new SceneObject("Orchestra", set.Root).Off();
        pit.Emit(ParticleStyle.Spark, rate: 14, extent: new(1.2f, 0, 1.2f));
        set.Site.Lamp(0, 1, 0, new(5, 3.2f, 0.8f), 7, flicker: 0.2f).Object.SetParent(pit);
        script.QuestID = Id;
        script.QuestName = Id + "_Called";
        // One object serves as both effect and spawn position, so the sparks and the lamp parented
        // to it mark the very spot. It starts switched off.
        script.Effects = script.KadavrSpawnPosition = pit;
        script.delay = 11;
        script.SpawnPrefabArray = set.Site.Called(Trade.Clerk);
    }

    /// <summary>A sign hangs before the hall until he has walked up to it.</summary>
    private void Programme(LetterController script, StageSet set)
    {
        var sign = set.Site.Spot("Programme", new(5.6f, -11.8f), 0, room: 0).Volume(radius: 2.6f);
        sign.Add<StartQuestOnTrigger>(start =>
        {
            // Write names no quest giver, only a start by script, so this trigger supplies the way
            // in by starting the quest by its Id.
            start.questsStart = [Id];
            start.exclamation = sign.Marked(1.8f);
        });
        script.firstQuestt = Id;
        script.Letter = sign.Into(set.Root).Off();
    }
}

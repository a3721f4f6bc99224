/*
 * Builds a quest through two caves: a letter starts it in the first, where a box is searched and a
 * guard and a rat are fought, and a crate is searched in the second. Write passes the same helper
 * type to Script once for each cave, with a different method to fill it: Letter gives it the
 * letter and the bottles, EmptyBoxes a spawner.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>The guards' beer has come at last. Their storeman hides it from the corporal, and from himself, a little further in each time.</summary>
internal sealed class FurtherIn() : QuestStory("Side_CacheInACave")
{
    protected override void Write()
    {
        StartsByScript(level: 5);

        In(SceneName.CaveEntrance2);
        Script<TheCacheInACaveHelper>(Letter);
        Search("Cart", Box("TooNear", Containers.GreenBox, At(-24, -11.2f, turn: 160)));
        Kill("Reader", At(-19, 19), Breed.Guard, Breed.Rat);

        Go("Location", SceneName.Far_Caves);
        Script<TheCacheInACaveHelper>(EmptyBoxes);
        Search("FindChest", Box("Crate", Containers.FoodCrate, At(10.6f, 10.8f, turn: 160)));

        Reward(experience: 250, gold: 5, (Food_Beer, 6), Weapons_Bat);
    }

    private void Letter(TheCacheInACaveHelper script, StageSet set)
    {
        Vector2 at = new(11.6f, -14.4f);
        script.quest = Id;
        script.model = set.Group("Empties", (QuestProps.Bottles, at.X - 1.6f, at.Y + 0.8f, 150));
        script.letter = set.Group("Carbon copy");
        var letter = set.Site.Spot("Letter about a cache", at, 20, room: 1);
        letter.Part("Envelope", PropModels.Letter);
        letter.Marked(1.2f);
        letter.Usable<SimpleInteractionObject>("Verb/Read", "Thing/LooseLetter", _ => { });
        // StartsByScript names no object to begin with, so reading the letter is what starts the
        // quest.
        letter.Add<QuestStartOnApplyInteraction>(start => start.questsStart = [Id]);
        letter.Into(script.letter);
    }

    private void EmptyBoxes(TheCacheInACaveHelper script, StageSet set)
    {
        // Switched off before the spawner is added, since that one has spawnOnAwake set. The plans
        // for all the tiers hang under it.
        var boxes = new SceneObject("Green boxes").Off();
        script.quest = Id;
        script.spawner = boxes.Add<SpawnerQuestObjects>(spawner =>
        {
            spawner.spawnOnAwake = true;
            // Index counts from 0 and Lay adds 1, so T0 is laid with 1 and T2 with 3. The three
            // spots are the same for them all.
            spawner.spawnQuestSettings = [new(SceneName.Far_Caves, [.. ((Tier[])[Tier.T0, Tier.T1, Tier.T2]).Index().Select(Lay)])];
        });

        SpawnerQuestObjects.TierLocationSpawnSettings Lay((int Index, Tier Tier) grade)
        {
            var settings = SpawnPlan.Lay($"{Id} {grade.Tier}", grade.Index + 1, plan =>
            {
                foreach (var (x, z, turn) in ((float, float, float)[])[(-17.2f, -24.9f, 180), (-15.6f, 5.2f, 190), (6.4f, 5, 150)])
                    plan.Leave(Containers.GreenBox, 1, 1, plan.Spot(x, z, turn));
            });
            settings.Object.SetParent(boxes);
            return new(grade.Tier, settings);
        }
    }
}

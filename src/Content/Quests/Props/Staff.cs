namespace Tavrel.Content.Quests;

/// <summary>People of the late shift who only play a part in a scene.</summary>
internal static class Staff
{
    /// <param name="look">Another number is somebody else of that trade.</param>
    public static SceneObject Posed(Trade trade, Vector3 place, float turn, Clip clip, Tier tier = Tier.T1, int look = 0)
    {
        var actor = new SceneObject($"{trade}") { LocalPosition = place, LocalRotation = Euler.Of(turn) };
        actor.Add<ClipPlayer>(player => player.Add(clip, clip.Name));
        return actor.Add<Creature>(body => body.Model = Bestiary.SpeciesOf(Breed.Walker, tier, trade).Look(look)).Object;
    }

    /// <summary>Stands in a queue, and means no harm.</summary>
    /// <param name="number">His place in it.</param>
    public static SceneObject Waits(Trade trade, int number, Vector3 place, float turn)
    {
        var actor = Posed(trade, place, turn, Waiting.Standing[number % Waiting.Standing.Length], look: number);
        actor.Need<Creature>().AtPeace();
        return actor;
    }

    /// <summary>Plays the part of an enemy who comes after the scene, and looks like him.</summary>
    public static SceneObject StandIn(SceneObject enemy, Vector3 place, float turn, Clip clip)
    {
        var actor = new SceneObject(enemy.Name + "'s part") { LocalPosition = place, LocalRotation = Euler.Of(turn) };
        actor.Add<ClipPlayer>(player => player.Add(clip, clip.Name));
        return actor.Add<Creature>(body => body.Model = enemy.Need<Creature>().Model).Object;
    }

    /// <summary>A worker goes on until the message comes. Then he sits down, and is gone.</summary>
    public static SceneObject UntilTold(string name, Trade trade, Vector3 place, float turn, Clip work, string message)
    {
        var scene = new SceneObject(name) { LocalPosition = place };
        var working = Posed(trade, place, turn, work).Into(scene);
        working.Need<Creature>().AtPeace();
        var block = place - Vector3.Transform(Vector3.UnitZ, Euler.Of(turn)) * 0.6f;
        scene.Stand(Stock.Stool, block - place, turn);
        var resting = Posed(trade, block, turn, Postures.Seated).Into(scene).Off();
        resting.Add<DissolveTimelineMobs>(end => end.dissolveTimeline = resting.Add<DissolveEnemyHelper>(dissolve =>
        {
            dissolve.visualMeshs = [resting.Need<Creature>()];
            dissolve.dissolveParticles = Signs.Ashes;
            dissolve.startParticleAfter = 8; // he has earned his seat
        }));
        return scene.Upon(message, () =>
        {
            working.SetActive(false);
            resting.SetActive(true);
        });
    }
}

namespace Tavrel.Content.Quests;

/// <summary>People of the late shift who only play a part in a scene.</summary>
internal static class Staff
{
    public static SceneObject Posed(Trade trade, Vector3 place, float turn, Clip clip, Tier tier = Tier.T1)
    {
        var actor = new SceneObject($"{trade}") { LocalPosition = place, LocalRotation = Euler.Of(turn) };
        actor.Add<ClipPlayer>(player => player.Add(clip, clip.Name));
        return actor.Add<Creature>(body => body.Model = Bestiary.SpeciesOf(Breed.Walker, tier, trade).Model).Object;
    }
}

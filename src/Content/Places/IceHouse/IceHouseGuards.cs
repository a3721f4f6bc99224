/*
 * Registers in the catalogue what a prison spawns: a guard spawner for each building number, the
 * frozen guard and the bargaining post. The spawner holds the last two as catalogue keys, not as
 * objects, so a key and its registration have to agree; the two constants see to that. Nothing is
 * built in Register itself, which hands over factories.
 */
namespace Tavrel.Content.Places;

/// <summary>The four guards of each prison, the post at which one of them bargains, and the one who has frozen in the cell.</summary>
[ContentModule]
internal static class IceHouseGuards
{
    private const string Frozen = "Containers/FrozenGuard", Post = "PrisonLocationEnemiesPositions/AGR_Interacting";

    /// <summary>For each building: east, north and the way he faces. The first only fights when he is struck.</summary>
    private static readonly (float X, float Z, float Yaw)[][] posts =
    [
        [(1, 5, 270), (9, -1, 135), (-7, -7, 180), (11, -12, 200)],
        [(0.6f, 6.4f, 270), (5, -4, 135), (11, 5, 90), (-3, -12, 160)],
        [(3, 5, 270), (6, -4, 135), (-8, -5, 225), (10, -13, 100)],
    ];

    private static readonly Model ice = Stock.Low(() => RaidModels.Ice(new(), default, 0.8f, 0.7f), 0.8f, 0.7f, 0.8f);

    public static void Register()
    {
        // The number is both the end of the key and the index into posts. With three rows there, a
        // number outside 0 to 2 throws when the securities are filled in.
        foreach (int number in PrisonLocationNumberHandler.Numbers) Catalogue.Add(PrisonLocationBehaviour.Spawners + number, () => Spawner(number));
        Catalogue.Add(Frozen, () =>
        {
            // The container is the root and the body its child, so what the catalogue hands out is
            // the thing that can be searched.
            var pockets = Containers.Contents("FrozenGuard", "FrozenGuard");
            var body = new SceneObject("Frozen guard", pockets) { LocalPosition = new(0, 0, 0.3f), LocalRotation = Euler.Of(160) };
            // A speed of 0 holds the standing clip still, so he stays in one pose.
            body.Add<ClipPlayer>(player => { player.Add(Postures.Stand, "Stand"); player.Speed = 0; });
            body.Add<Creature>(guard => { guard.Model = Role.Of(TypeCharacter.AGRFighter).Model; guard.Paint = new(1.1f, 1.5f, 1.9f); });
            body.Stand(ice, default);
            return pockets;
        });
        Catalogue.Add(Post, () =>
        {
            var post = new SceneObject("Guard post");
            // Saved under the same key as it is registered, so the name in a save leads back to
            // this factory.
            post.Add<LocationSavingObject>(saving => saving.namePrefab = Post);
            post.Add<PrisonGuardPost>();
            post.Add<NPC_InteractionObject>(talk => talk.NameTerm = "NPCs/AGRFighterNameColor");
            post.Add<PrisonSecurityShowWndBehaviour>();
            post.Marked(2.45f);
            return post;
        });
    }

    private static SceneObject Spawner(int number) => new SceneObject("Guards").Add<PrisonEnemiesSpawnerBehaviour>(spawner =>
    {
        // Index 0 is the guard who leaves the hero alone: a search radius of 0.01 finds
        // practically nobody, against 3.5 for the others. The order within each row of posts
        // therefore matters.
        spawner.Securities = [.. posts[number].Select((post, index) =>
            new PrisonEnemiesData(Bestiary.Key(Breed.Guard), new(post.X, 0, post.Z), post.Yaw, SearchRadius: index == 0 ? 0.01f : 3.5f))];
        spawner.DeathSecurity = Frozen;
        spawner.AGR_Interacting = Post;
        // The two corners of a square one unit wide. One pair serves all three buildings, because
        // each has its cell in the same corner.
        spawner.DeathSecurityStart = (-5, 9);
        spawner.DeathSecurityEnd = (-4, 10);
    }).Object;
}

namespace Tavrel.Content.Tests.Enemies;

/// <summary>
/// The real hero on a bare lawn that is remembered like his home. He stands at the origin; a long wall runs from west to east
/// twenty units south of him, and one can jump over a ditch twenty units east.
/// </summary>
public abstract class OnTheLawn : IDisposable
{
    private protected readonly Playthrough game = new(prepare: () => Catalogue.AddScene("Home", Lawn));

    protected static PlayerMainCharacterController Hero => PlayerMainCharacterController.Instance!;
    protected static float HeroHealth => GameManager.Instance!.HP;

    public void Dispose() => game.Dispose();

    protected static EnemyCharacterController Put(Breed breed, float x, float z, float yaw = 0, Tier tier = Tier.T1) =>
        Put<EnemyCharacterController>(breed, x, z, yaw, tier);

    protected static T Put<T>(Breed breed, float x, float z, float yaw = 0, Tier tier = Tier.T1) where T : LootCharacterController
    {
        var placed = Catalogue.Template(Bestiary.Key(breed, tier))!.Copy(new(x, 0, z), Euler.Of(yaw)).Need<T>();
        placed.RollLoot();
        return placed;
    }

    protected static int Strike(BaseCharacterController victim, int damage) => victim.TakeDamage(damage, DamageType.Hit, isPlayerHit: true);

    /// <summary>Loot is a matter of chance; this makes sure of some.</summary>
    protected static void FillPockets(LootCharacterController character) => character.boxTrigger!.AddItem((int)ItemName.Resources_Rope, 1);

    protected void GoAwayAndComeBack()
    {
        foreach (var scene in (SceneName[])[SceneName.MapScene, SceneName.Home])
        {
            LocationLoader.Instance!.LoadScene(scene);
            game.Arrive(GameManager.Scenes[scene]);
        }
    }

    private static void Lawn(Scene scene)
    {
        var site = new Site();
        site.Ground.Add<NavFloor>(floor => floor.Size = new(70, 70));
        new SceneObject("Wall") { Position = new(0, 0, -20) }.Block(new(24, 3, 0.2f), new(0, 1.5f, 0));
        site.Bar(new(20, 0), new(1.5f, 72));
        site.Point("Leap", new(18.4f, 0)).Add<NavJump>(jump => { jump.To = new(3.2f, 0, 0); jump.BothWays = true; });
        site.Arrive(SceneName.Home, default, new(0, 5));
        Bestiary.Place(Bestiary.Key(Breed.Walker, trade: Trade.Clerk), -30, 30, 0, "The clerk of the lawn");
    }
}

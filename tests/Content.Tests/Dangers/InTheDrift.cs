/*
 * Gives derived tests one cave to play in, with helpers to place, find, kill and heal. Enter has
 * to come first, since it creates the playthrough that the helpers and Dispose rely on.
 */
namespace Tavrel.Content.Tests.Dangers;

/// <summary>The hero in Blind Drift, with whatever a test adds to it. Its middle line, z = 0, is safe.</summary>
public abstract class InTheDrift : IDisposable
{
    protected const string Drift = "Cave1TEST2", Quest = "Trial", Go = "Go";

    protected static readonly Vector2[] FarEnd = [new(-28, 4), new(-28, 0)];

    private protected Playthrough game = null!;

    protected static PlayerMainCharacterController Hero => PlayerMainCharacterController.Instance!;
    protected static float HeroHealth => GameManager.Instance!.HP;

    /// <summary>Without those who are always there.</summary>
    protected static List<EnemyCharacterController> Newcomers =>
        World.FindAll<EnemyCharacterController>().FindAll(enemy => !enemy.IsDead && enemy.iSO is not { isStatic: true });

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The level is saved before the place is built. What add furnishes is registered with the
    /// atlas and is built anew on a restart, so add must bear being run more than once.
    /// </summary>
    private protected void Enter(Action<Site>? add = null, int level = 1, int seed = 1) => game = new(Drift, seed,
        prepare: () => PlayerPrefsExtend.SetFloat("LVL", level), furnish: () => Atlas.AddTo(SceneName.Cave1TEST2, add ?? (_ => { })));

    /// <summary>
    /// Throws when the key has no template, as the result is used unchecked.
    /// </summary>
    protected static T Put<T>(string key, float x, float z) where T : class => Catalogue.Template(key)!.Copy(new Vector3(x, 0, z)).Need<T>();

    protected static void Kill(BaseCharacterController enemy) => enemy.TakeDamage(9999, DamageType.None);

    protected static void Heal() => GameManager.Instance!.SaveHP(100);
}

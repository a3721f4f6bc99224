using Tavrel.Game.Characters;
using Tavrel.Game.Hero;
using Kestrin.General;

namespace Tavrel.Game.Interface;

/// <summary>
/// The numbers that rise over whoever is hurt or healed, and a word for what a blow has come to. There are thirty; one more is not shown.
/// </summary>
public sealed class FloatingTextController : Component
{
    private const int PoolSize = 30;

    /// <summary>
    /// Parts of the screen by which a number strays, so that several don't lie on each other, and by which an enemy's clears him and his warning.
    /// The hero's rise over his head.
    /// </summary>
    private const float Scatter = .04f, Clear = .045f;

    private const float CloseQuarters = 2.5f;

    /// <summary>Metres from the crown of somebody, and from the ground over a thing that is there to be broken.</summary>
    private const float OverACrown = 0.7f, OverAThing = 2;

    /// <summary>Words are wider than a body and would cover the blow, so they begin so much higher.</summary>
    private const float WordsHigher = 0.7f;

    private static readonly InstanceHolder<FloatingTextController> only = new();

    private readonly List<FloatingTextMy> floatingTextPool = [];

    public static FloatingTextController? Instance => only.Value;

    public IEnumerable<FloatingTextMy> Shown => floatingTextPool.Where(text => text.IsActive);

    /// <param name="isHeldBack">Armour has taken a part of it, so that it is less than the hero's weapon says.</param>
    public static void CreateFloatingText(string text, SceneObject? location, bool isHeldBack = false)
    {
        if (text.Length == 0 || location == null || Instance?.floatingTextPool.Find(static known => !known.IsActive) is not { } free) return;
        bool isNumber = !char.IsLetter(text[0]), isHero = location.Get<Player>() != null, isCompanion = location.Get<CompanionCharacterController>() != null;
        var stray = new Vector2(Chance.Range(-Scatter, Scatter), Chance.Range(-Scatter, Scatter));
        if (!isHero && !isCompanion && isNumber && Outwards(location) is var outwards and not 0) stray.X = outwards * MathF.Max(Clear, MathF.Abs(stray.X));
        foreach (var shown in Instance.floatingTextPool)
        {
            if (!shown.IsActive || shown.Owner != location) continue;
            if (isNumber) shown.GiveWay();
            else if (shown.IsWord) shown.ReturnToPool(); // as wide as this one, and in the same place
        }
        free.Owner = location;
        free.Rise(text, location.Position + Vector3.UnitY * (Over(location) + (isNumber ? 0 : WordsHigher)), stray, Tint(text, isHero, isCompanion), isHeldBack);
        free.KeepClearOf(Instance.floatingTextPool);
    }

    /// <summary>Losses of the hero and his companions stand out from those that he deals. What heals is green, whomever it heals.</summary>
    private static SKColor Tint(string text, bool isHero, bool isCompanion)
    {
        if (char.IsLetter(text[0])) return FloatingTextMy.colorWord;
        if (text[0] == '+') return FloatingTextMy.colorAdd;
        if (isHero) return FloatingTextMy.colorOwn;
        return isCompanion ? FloatingTextMy.colorCompanion : FloatingTextMy.colorInc;
    }

    private static float Over(SceneObject one) =>
        one.Get<BaseCharacterController>() is not (null or BreakableController) && one.Get<Collider>() is { } body ? 2 * body.Centre.Y + OverACrown : OverAThing;

    /// <summary>The way on the screen from the hero to whomever he fights at close quarters: that one's numbers never lie on his.</summary>
    private static int Outwards(SceneObject hurt)
    {
        if (PlayerMainCharacterController.Instance is not { } hero || Camera.Main is not { } camera) return 0;
        if (Vector3.Distance(hero.Position, hurt.Position) > CloseQuarters) return 0;
        return Vector3.Dot(hurt.Position - hero.Position, camera.Object.Right) < 0 ? -1 : 1;
    }

    protected override void Created()
    {
        only.Value = this;
        for (int i = 0; i < PoolSize; i++)
        {
            floatingTextPool.Add(this.Put<FloatingTextMy>("FloatingText"));
            floatingTextPool[i].ReturnToPool();
        }
    }
}

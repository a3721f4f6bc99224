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

    /// <summary>Parts of the screen by which a text strays, so that several don't lie on each other.</summary>
    private const float Scatter = .04f, ScatterBesideABody = .01f;

    /// <summary>Metres from the crown of somebody to his words, which are wider than he, and from the ground to what rises from a thing.</summary>
    private const float OverACrown = 1.4f, OverAThing = 2;

    private static readonly InstanceHolder<FloatingTextController> only = new();

    private readonly List<FloatingTextMy> floatingTextPool = [];

    public static FloatingTextController? Instance => only.Value;

    public IEnumerable<FloatingTextMy> Shown => floatingTextPool.Where(text => text.IsActive);

    /// <param name="isHeldBack">Armour has taken a part of it, so that it is less than the hero's weapon says.</param>
    /// <param name="isBad">A word for what has gone against the hero.</param>
    public static void CreateFloatingText(string text, SceneObject? location, bool isHeldBack = false, bool isBad = false)
    {
        if (text.Length == 0 || location == null || Instance?.floatingTextPool.Find(static known => !known.IsActive) is not { } free) return;
        bool isNumber = !char.IsLetter(text[0]), isHero = location.Get<Player>() != null, isCompanion = location.Get<CompanionCharacterController>() != null;
        var stray = new Vector2(Chance.Range(-Scatter, Scatter), Chance.Range(-Scatter, Scatter));
        float height = OverAThing;
        if (location.Get<BaseCharacterController>() is not (null or BreakableController) && location.Get<Collider>() is { } body)
        {
            height = isNumber ? body.Centre.Y : 2 * body.Centre.Y + OverACrown;
            if (isNumber) stray.X = Outwards(location, isHero) * MathF.Abs(stray.X) * (ScatterBesideABody / Scatter);
        }
        foreach (var shown in Instance.floatingTextPool)
        {
            if (!shown.IsActive) continue;
            if (!isNumber && shown.IsWord) shown.ReturnToPool(); // two words would read as one sentence
            else if (isNumber && shown.Owner == location) shown.GiveWay();
        }
        free.Owner = location;
        free.Rise(text, location.Position + Vector3.UnitY * height, stray, isBad ? FloatingTextMy.colorOwn : Tint(text, isHero, isCompanion), isHeldBack);
        free.KeepClearOf(Instance.floatingTextPool);
    }

    /// <summary>A blow that is coming matters more than what the last one has done.</summary>
    public void MakeWayFor(SceneObject mark)
    {
        foreach (var shown in floatingTextPool) if (shown is { IsActive: true, IsWord: false } && shown.CoversMark(mark)) shown.GiveWay();
    }

    /// <summary>Losses of the hero and his companions stand out from those that he deals. What heals is green, whomever it heals.</summary>
    private static SKColor Tint(string text, bool isHero, bool isCompanion)
    {
        if (char.IsLetter(text[0])) return FloatingTextMy.colorWord;
        if (text[0] == '+') return FloatingTextMy.colorAdd;
        if (isHero) return FloatingTextMy.colorOwn;
        return isCompanion ? FloatingTextMy.colorCompanion : FloatingTextMy.colorInc;
    }

    /// <summary>
    /// Numbers rise beside the body that they tell of, on the side away from whom it fights: over its head they would stand among those behind it.
    /// </summary>
    private static int Outwards(SceneObject one, bool isHero)
    {
        if (PlayerMainCharacterController.Instance is not { } hero || Camera.Main is not { } camera) return 1;
        var other = isHero ? hero.Opponent.OrNone()?.Position ?? one.Position : hero.Position;
        return Vector3.Dot(one.Position - other, camera.Object.Right) < 0 ? -1 : 1;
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

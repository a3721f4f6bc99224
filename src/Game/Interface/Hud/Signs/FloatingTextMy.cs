using Tavrel.Game.Characters;
using Tavrel.Game.Hero;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Interface;

/// <summary>One rising number. It stays with whom it tells of, also when the blow drives him back. From whoever falls it flies up, or it would lie on him.</summary>
public sealed class FloatingTextMy : Component
{
    private const float Seconds = 1, Height = 28, HeightOverTheFallen = 84, FadesFrom = .9f, LineHeight = 40, Step = 24, Gap = 10, RowHeight = 44;

    private const float HardlySeen = 0.96f;

    /// <summary>The size of its letters: of numbers, of words, which are wider, and of health that comes back by few points at a time.</summary>
    private const float Large = 38, Wordy = 25, Small = 22;
    private const int Few = 2;

    /// <summary>Numbers that begin within so many seconds are of one blow.</summary>
    private const float OneBlow = 0.1f;

    /// <summary>How far a number flies to its side meanwhile.</summary>
    private const float Drift = 10;

    /// <summary>Half the width of a mark over somebody's head, in parts of its height: there may be two of them side by side.</summary>
    private const float HalfAMark = 0.6f;

    /// <summary>The shield beside a number of which armour has held a part back.</summary>
    private const float Shield = 32, BesideTheShield = -2;

    private const int Rows = 5, StepsInARow = 9;

    public static readonly SKColor colorAdd = Palette.Good, colorInc = Palette.Bone, colorOwn = new(0xFF, 0x6E, 0x4C),
        colorWord = new(0x9A, 0xDC, 0xFF);

    /// <summary>What a companion loses.</summary>
    public static readonly SKColor colorCompanion = Palette.AmberLit;

    private Vector3 spot, above;
    private Vector2 stray;
    private SKColor color;
    private float age, rises = Height;

    /// <summary>Over whom it rises.</summary>
    public SceneObject? Owner { get; set; }

    public bool IsWord { get; private set; }

    public Label damageText { get; private set; } = null!;

    private Picture shield = null!;

    private float Width => damageText.PreferredWidth + (shield.IsActive ? 2 * (Shield + BesideTheShield) : 0);

    /// <param name="offset">In parts of the screen. A number begins so far beside a body, which a blow bends towards it by half its width.</param>
    /// <param name="isHeldBack">A shield stands beside it.</param>
    public void Rise(string text, Vector3 from, Vector2 offset, SKColor tint, bool isHeldBack)
    {
        spot = from;
        above = spot - (Owner?.Position ?? spot);
        stray = offset;
        age = 0;
        rises = Height;
        color = tint;
        IsWord = char.IsLetter(text[0]);
        Object.SetActive(true);
        shield.Object.SetActive(isHeldBack);
        bool isSlow = text[0] == '+' && int.TryParse(text.AsSpan(1), out int healed) && healed <= Few;
        damageText.Size = IsWord ? Wordy : isSlow ? Small : Large;
        damageText.Text = IsWord ? text : text.Replace(" ", "").Replace('-', '−');
        damageText.Area.Place(Side.Center, 0, 0, damageText.PreferredWidth + 8, 48);
        if (!IsWord && damageText.Area.Canvas is { } canvas && HalfOf(Owner) is > 0 and var half)
            stray.X += MathF.CopySign(half + HalfOf(Owner, isLong: false) + Width / 2, stray.X) / canvas.Room.X;
        Place();
    }

    /// <summary>
    /// Moves aside until it will meet none of the others on its way up, and no warning of a blow. The numbers of one blow rise side by side, so they
    /// also find room above each other.
    /// </summary>
    public void KeepClearOf(List<FloatingTextMy> others)
    {
        if (damageText.Area.Canvas is not { } canvas) return;
        var wished = stray;
        int outwards = wished.X < 0 ? -1 : 1;
        for (int steps = 1; others.Exists(Meets) || HidesAWarning(); steps++)
        {
            if (steps == Rows * StepsInARow)
            {
                stray = wished; // there is room nowhere: further in it would lie on a face
                break;
            }
            int aside = steps % StepsInARow;
            stray = wished + new Vector2(outwards * (aside % 2 * 2 - 1) * ((aside + 1) / 2) * Step, steps / StepsInARow * RowHeight) / canvas.Room;
        }
        foreach (var other in others) if (Meets(other)) other.ReturnToPool(); // no room is left: the newer one tells more
        Place();

        // Those of somebody far up the screen all end below his name, however far apart they have begun.
        var end = BelowTheTarget(Top);
        if (end == Top) return;
        foreach (var other in others)
            if (other != this && other.IsActive && Vector2.Abs(end - other.BelowTheTarget(other.Top)) is var between
                && between.Y < LineHeight && between.X < (Width + other.Width) / 2 + Drift) other.ReturnToPool();

        bool Meets(FloatingTextMy other)
        {
            if (other == this || !other.IsActive || other.age >= HardlySeen) return false;
            var apart = Vector2.Abs(Foot - other.Foot);
            apart.X = MathF.Min(apart.X, MathF.Abs(Top.X - other.Top.X)); // they may fly towards each other
            float high = other.age * Seconds < OneBlow ? LineHeight : Height + LineHeight;
            return apart.Y < high && apart.X < (Width + other.Width) / 2 + Gap;
        }
    }

    /// <summary>
    /// Whether it would rise before a mark over somebody's head, or where one who is struck here may have one any moment. A number
    /// covers neither the hero nor its own body nor those who hunt him.
    /// </summary>
    private bool HidesAWarning()
    {
        if (!IsWord && PlayerMainCharacterController.Instance is { } hero && CoversBody(hero)) return true;
        if (LocationSettings.Instance is not { } place) return false;
        foreach (var one in place.EnemyBaseControllers)
        {
            if (one == null || one.IsDead) continue;
            if (!IsWord && (one.Object == Owner || PlayerMainCharacterController.Instance?.IsUpAgainst(one) == true)
                && CoversBody(one)) return true;
            if (one.Object.Get<EnemySigns>() is not { } signs) continue;
            foreach (var mark in (ReadOnlySpan<SceneObject?>)[signs.raised, signs.alarm, signs.unaware])
                if (mark is { IsDestroyed: false } && (mark.IsActiveSelf || mark == signs.raised && one.Object == Owner) && CoversMark(mark)) return true;
        }
        return false;
    }

    /// <summary>From the middle of a living body to its side, on the screen.</summary>
    /// <param name="isLong">Seen from the side, a beast reaches from its nose to its tail.</param>
    private float HalfOf(SceneObject? one, bool isLong = true)
    {
        if (one?.Get<BaseCharacterController>() is null or BreakableController || one.Get<Collider>() is not { } body || Camera.Main is not { } camera) return 0;
        float half = body.Size.X / 2;
        if (isLong && one.Get<Creature>()?.Model is { } shape)
            half = MathF.Max(half, shape.Skeleton.Joints[(int)Bone.Head].Z * shape.Size * MathF.Abs(Vector3.Dot(one.Forward, camera.Object.Right)));
        return Vector2.Distance(WorldSign.Seen(one.Position + camera.Object.Right * half, damageText.Area), WorldSign.Seen(one.Position, damageText.Area));
    }

    /// <summary>Whether it would rise before the upper half of a body.</summary>
    private bool CoversBody(BaseCharacterController one)
    {
        var middle = one.Object.Get<Collider>()?.Centre ?? Vector3.UnitY;
        return Covers(one.Position + middle, one.Position + 2 * middle, HalfOf(one.Object));
    }

    public bool CoversMark(SceneObject mark)
    {
        var top = EnemySigns.TopOf(mark);
        float height = Vector2.Distance(WorldSign.Seen(top, damageText.Area), WorldSign.Seen(mark.Position, damageText.Area));
        return Covers(mark.Position, top, HalfAMark * height);
    }

    private bool Covers(Vector3 foot, Vector3 top, float half)
    {
        Vector2 from = WorldSign.Seen(foot, damageText.Area), to = WorldSign.Seen(top, damageText.Area);
        return MathF.Abs(from.X - Foot.X) < Width / 2 + half && Foot.Y - LineHeight < to.Y && Foot.Y + Height + LineHeight / 2 > from.Y;
    }

    /// <summary>A newer one tells more, and two would hide whom they tell of. Those of one blow stay together.</summary>
    public void GiveWay()
    {
        if (age * Seconds >= OneBlow) age = MathF.Max(age, HardlySeen);
    }

    public void ReturnToPool()
    {
        Owner = null;
        Object.SetActive(false);
    }

    protected override void Created()
    {
        damageText = Object.Add<Label>(label =>
        {
            label.Style = TextStyle.Figure;
            label.Alignment = Side.Center;
            label.IsOnWorld = true;
            label.Overflows = true;
        });
        shield = Object.Put<Picture>("Shield", picture => { picture.Image = "ui-armour"; picture.TakesPointer = false; });
        shield.Area.Place(Side.Left, -Shield - BesideTheShield, 0, Shield, Shield);
    }

    protected override void LateFrame()
    {
        age += GameTime.SceneryDelta / Seconds; // a talk may begin meanwhile
        if (Owner.OrNone() is { } owner)
        {
            if (!IsWord && owner.Get<BaseCharacterController>() is { IsDead: true }) rises = HeightOverTheFallen;
            else spot = owner.Position + above;
        }
        if (age >= 1) ReturnToPool();
        else Place();
    }

    /// <summary>Where on the screen it began to rise.</summary>
    private Vector2 Foot => WorldSign.Seen(spot, damageText.Area) + stray * (damageText.Area.Canvas?.Room ?? default);

    /// <summary>Words and numbers of somebody far up the screen would rise behind his own name. There, too, the numbers stay below the words.</summary>
    private Vector2 BelowTheTarget(Vector2 place)
    {
        if (Status.Instance?.EnemyPanel is not { IsActive: true } panel || Object.Parent?.Get<Area>() is not { } screen) return place;
        var taken = panel.Object.Area().BoxIn(screen); // up is up here, so its top is the lower edge
        Vector2 middle = screen.Size / 2, reach = new(Width / 2, LineHeight / 2 + (IsWord ? 0 : RowHeight));
        bool isBeside = MathF.Abs(place.X + middle.X - taken.MidX) > taken.Width / 2 + reach.X;
        return isBeside ? place : place with { Y = MathF.Min(place.Y, taken.Top - middle.Y - reach.Y) };
    }

    /// <summary>Where it has risen to at its end.</summary>
    private Vector2 Top => Risen(1);

    private Vector2 Risen(float share) => Foot + new Vector2(IsWord ? 0 : MathF.Sign(stray.X) * share * Drift, share * rises);

    private void Place()
    {
        damageText.Area.AnchoredPosition = Vector2.Round(BelowTheTarget(Risen(1 - (1 - age) * (1 - age))));
        float opacity = MathF.Min(1, (1 - age) / (1 - FadesFrom));
        damageText.Color = color.Fade(opacity);
        shield.Color = Palette.Water.Fade(opacity);
    }
}

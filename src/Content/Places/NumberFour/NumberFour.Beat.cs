namespace Tavrel.Content.Places;

/// <summary>
/// What keeps time with the stamp: for two seconds after each blow nobody hears anything, and four carts roll on by a length. Whoever walks low
/// beside one is taken for the man who pushes it.
/// </summary>
internal sealed partial class NumberFour
{
    private const float Deaf = 2;
    private const string Bump = "CartBumpsCanvas", ToTheSeam = "Cart to the seam";

    /// <summary>Metres from the star to the painted wall, and to where a cart bumps it.</summary>
    private const float Wall = 39.4f, AtTheWall = 38;

    private static void Beat(Site site, StampMill stamp)
    {
        var hush = site.Point("Hush", star).Add<Hush>();
        stamp.Fell += () => hush.Fall(Deaf);
        foreach (var (end, from, to) in new[] { (mill, 4f, 20f), (workshop, 5, 20), (canteen, 14, 24) }) PutCart(site, stamp, end, from, to);
        PutCart(site, stamp, seam, 14, 25).Object.Name = ToTheSeam;

        // A clerk counts them, and hurts nobody: no crystals grow on him.
        site.Put(Bestiary.SpeciesOf(Breed.Walker, Tier.T1, Trade.Clerk).Model, -4, 4.4f, 140, NoteTaking.Writing, HandProps.Clipboard)
            .Object.WithRemarks("Verb/Look", "CartClerk");

        var belt = site.Spot("Belt", mill + new Vector2(3.4f, 2.2f), 0, room: 0);
        belt.Reusable("Verb/TakeOff", "Thing/Belt", seconds: 1.5f);
        belt.Add<Belt>(off => (off.Stamp, off.Hush) = (stamp, hush));
    }

    private static Cart PutCart(Site site, StampMill stamp, Vector2 end, float from, float to)
    {
        var along = Vector2.Normalize(end);
        for (float there = from; there <= to; there += 1.5f) site.Reserve(along * there, 0.9f);
        var cart = site.Put(Stock.Cart, along.X * from, along.Y * from, Euler.Yaw(new(along.X, 0, along.Y)));
        cart.Add<Slide>();
        return cart.Add<Cart>(cart =>
        {
            (cart.Stamp, cart.Along) = (stamp, new(along.X, 0, along.Y));
            (cart.From, cart.To) = (from, to);
        });
    }

    /// <summary>A wedge keeps the fourth cart from the end of its track. The wall there is painted canvas, and behind it is the good seam.</summary>
    private static void GoodSeam(Site site)
    {
        var along = Vector2.Normalize(seam);
        site.Track(along * 26.5f, along * 37.6f);
        for (float there = 26.5f; there < AtTheWall; there += 1.5f) site.Reserve(along * there, 0.9f);
        site.Glade("Good seam", goodSeam, 1.4f);
        foreach (var (x, z) in new[] { (2.2f, 1.4f), (2.6f, -1.2f), (-0.4f, 2.8f) })
            site.Gatherable(Gatherables.TitaniumOre, goodSeam.X + x, goodSeam.Y + z, $"Good seam {x}");
        site.Lamp(goodSeam.X, 1.6f, goodSeam.Y + 1, new(3.4f, 4, 5), 7, 0.05f);
        var chock = site.Spot("Wedge", along * 27.4f, Euler.Yaw(new(along.X, 0, along.Y)), room: 0);
        chock.Part("Look", wedge);
        chock.Reusable("Verb/TakeAway", "Thing/Wedge", seconds: 1);
        chock.Add<Wedge>();
        Shutters.StaysOpen(site.Point("Canvas", along * Wall, Euler.Yaw(new(-along.X, 0, -along.Y))), 3.6f, "Painted wall", Bump, canvas)
            .Opened += () => chock.SetActive(false);
    }

    /// <summary>The rat gnaws when nobody hears it.</summary>
    private static void TinOfTheRat(Site site, Vector2 at)
    {
        site.Decorate(tin, at, 30);
        var rat = site.Put(Bestiary.SpeciesOf(Breed.Rat, Tier.T1).Model, at.X - 0.6f, at.Y, 90, Postures.Stand);
        rat.Object.Need<ClipPlayer>().Add(Actions.Bite, Actions.Bite.Name);
        rat.Object.Add<Gnawing>();
    }

    /// <summary>A cart rolls on by a length with each blow, to the end of its track and back.</summary>
    private sealed class Cart : Component
    {
        private const float Length = 2.3f, Beside = 1.9f, InTheWay = 1.5f;

        private float at;
        private int way = 1;
        private bool isCompany;

        public StampMill Stamp = null!;
        public Vector3 Along;
        public float From, To;

        protected override void Started()
        {
            at = From;
            Stamp.Fell += Roll;
            Every(0.2f, Cover);
        }

        protected override void SwitchedOff() => Leave();

        private void Roll()
        {
            if (IsDestroyed) return;
            float next = Math.Clamp(at + way * Length, From, To);
            if (PlayerMainCharacterController.Instance is { } hero && Vector3.Distance(hero.Position, Along * next) < InTheWay) return;
            at = next;
            Object.Need<Slide>().To(Along * at);
            SoundSource.PlayAt(Audio.Clip("stone-slides"), Position, 0.5f);
            if (at == To || at == From) way = -way;
            if (at == AtTheWall) QuestBus.Send(this, Bump);
        }

        /// <summary>Who walks low beside it.</summary>
        private void Cover()
        {
            if (PlayerMainCharacterController.Instance is not { } hero) return;
            bool isHidden = hero.movementController.isSneaking && Vector3.Distance(hero.Position, Position) < Beside;
            if (isHidden && !isCompany) hero.IsTakenForAnother = isCompany = true;
            else if (!isHidden) Leave();
        }

        private void Leave()
        {
            if (isCompany) PlayerMainCharacterController.Instance?.IsTakenForAnother = false;
            isCompany = false;
        }
    }

    private sealed class Wedge : EventOnApplyInteraction
    {
        public override void OnApply()
        {
            Acting.Sound("stone-slides");
            World.FindObject(ToTheSeam)!.Need<Cart>().To = AtTheWall;
            Object.SetActive(false);
        }
    }

    /// <summary>Without it the stamp stands still. All look up for a minute, then they come to see why.</summary>
    private sealed class Belt : EventOnApplyInteraction
    {
        private const float Minute = 60, Looking = 20;

        public StampMill Stamp = null!;
        public Hush Hush = null!;

        public override void OnApply() => StartRoutine(Rest());

        private IEnumerator<Wait> Rest()
        {
            var use = Object.Need<SimpleInteractionObject>();
            use.CanInteract = false;
            Stamp.StandStill(Minute + Looking);
            Hush.Fall(Minute);
            Status.Instance?.AddQuestMessage("NumberFour/Silence");
            yield return Wait.Seconds(Minute);

            List<(BaseCharacterController One, Vector3 Home)> called = [];
            foreach (var one in LocationSettings.Instance?.EnemyBaseControllers ?? [])
            {
                called.Add((one, one.StartPosition));
                one.StartPosition = Position;
            }
            yield return Wait.Seconds(Looking);
            foreach (var (one, home) in called)
                if (!one.IsDestroyed) one.StartPosition = home;
            use.CanInteract = true;
        }
    }

    private sealed class Gnawing : Component
    {
        protected override void Started() => World.Find<StampMill>()!.Fell += () =>
        {
            if (IsDestroyed) return;
            var player = Object.Need<ClipPlayer>();
            player.Play(Actions.Bite.Name);
            After(Deaf, () => player.Play());
        };
    }
}

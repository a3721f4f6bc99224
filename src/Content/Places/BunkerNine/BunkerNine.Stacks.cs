/*
 * Builds the sliding cabinet rows and keeps their state. Stacks places six rows and shelves each
 * with Archive, which hangs a wheel on it. A wheel calls Turn, Turn calls Roll, and Roll sets one
 * flag in isClosed, stores the flags as a string and sends rows to the places PlaceOf sums up.
 * Frame then watches the closing aisle and calls Squeeze once when it has grown narrow. On start,
 * Restore reads the flags back and sets the rows down without a slide.
 */
namespace Tavrel.Content.Places;

/// <summary>The stacks: six rows on rails. The wheel on each closes the aisle before it, or opens it, and all rows behind go along.</summary>
internal sealed partial class BunkerNine
{
    /// <summary>Between the middles of two rows, with an aisle and without; and where the first aisle begins.</summary>
    private const float Apart = 3.4f, Packed = 1.2f, Stop = -17, HalfRow = 9;
    private const int Rows = 6;

    private static void Stacks(Site site)
    {
        foreach (float x in (float[])[-7, 7]) site.Mark(rail, x, -5, 90, lift: 0.06f);
        var archive = site.Point("Archive", default).Add<Archive>();
        for (int number = 0; number < Rows; number++)
        {
            // X alternates between -1 and 1; z runs from -13.6 to 3.4, as PlaceOf gives with all
            // aisles open. Shelve numbers rows by arrival, so the loop has to go from south to
            // north.
            var row = site.Put(cabinets, number % 2 * 2 - 1, Stop + Apart * (number + 1));
            row.Name = $"Cabinets {number + 1}";
            archive.Shelve(row.Add<Slide>());
        }
        archive.CabinetC = site.Put(cabinetC, 0, 5.4f);
        archive.CabinetC.WithRemarks("Verb/LookInto", "CabinetC", reach: 2);
        archive.CabinetC.SetActive(false);
        site.Put(Stock.Ladder, 11.4f, -8.6f, 80);
        site.Put(Stock.Trolley, -11.8f, -5, 10);
        site.Put(Stock.Files, 11.8f, 6.4f);
        site.Put(Stock.NoticeBoard, -2, 9.6f).WithRemarks("Verb/Read", "ClerksOrders");
        Bulbs(site, (-11, -15), (0, -15.6f), (11, -15), (-11, -2), (11, -2), (-5, 7.4f), (6, 7.4f));
        site.Note(14, 3, 8.8f);
        site.Glade("NoteBunker", new(3, 7.6f), 0.8f);
        site.Glade("Stacks", new(-11.6f, 6), 1);
    }

    /// <summary>Knows which aisles are closed, also on the next visit, and what becomes of whoever stands in one.</summary>
    internal sealed class Archive : Component
    {
        private const string Key = "ClosedAisles";
        private const float Narrow = 0.8f, PartOfHealth = 0.7f;
        private const int HeroPays = 30;

        private readonly List<Slide> rows = [];
        private readonly bool[] isClosed = new bool[Rows];
        /// <summary>
        /// The row whose aisle is still to be checked for somebody inside, or -1 for none.
        /// </summary>
        private int closing = -1;

        /// <summary>There is none.</summary>
        public SceneObject CabinetC = null!;

        public bool IsMoving => rows.Exists(row => row.IsMoving);

        public void Shelve(Slide row)
        {
            // Read before the row joins the list, so it is the row's own index; the wheel's lambda
            // holds on to it.
            int number = rows.Count;
            rows.Add(row);
            var wheel = new SceneObject("Wheel", row.Object);
            wheel.Position = row.Position + new Vector3(HalfRow + 0.5f, 0, 0);
            wheel.ToTry("Verb/Turn", "StackWheel");
            var turning = wheel.Need<SimpleInteractionObject>();
            turning.IgnoreAuto = turning.HelpsInAFight = true;
            wheel.Add<Wheel>(turned => turned.Turns = () => Turn(number));
        }

        public void Turn(int row)
        {
            // A wheel does nothing while any row slides. Only the reopening in Frame calls Roll in
            // the middle of a slide.
            if (IsMoving) return;
            Roll(row, shut: !isClosed[row]);
        }

        protected override void Started() => StartRoutine(Restore());

        protected override void Frame()
        {
            CabinetC.SetActive(Array.TrueForAll(isClosed, shut => shut) && !IsMoving);
            if (closing < 0) return;
            float north = rows[closing].Position.Z, south = closing == 0 ? Stop : rows[closing - 1].Position.Z;
            // Neighbours stand 3.4 apart when open and 1.2 when packed, so the gap shrinks from
            // 2.2 to 0. This passes once the middles are 2 apart, with 0.8 left to close.
            if (north - south - Packed > Narrow) return;
            int row = closing;
            // Cleared before the damage is dealt, or each further frame in the narrow gap would
            // deal it again.
            closing = -1;
            if (Squeeze(rows[row].Position.X, south, north)) Roll(row, shut: false); // nobody fights on out of reach between two rows
        }

        private void Roll(int row, bool shut)
        {
            isClosed[row] = shut;
            closing = shut ? row : -1;
            LocationManager.SetAdditionalData(Key, string.Concat(isClosed.Select(shut => shut ? '1' : '0')));
            Acting.Sound("stone-slides");
            // Rows before this one do not depend on its flag and stay put. Closing row 2 with the
            // rest open stores 001000, takes row 2 from -6.8 to -9 and row 5 from 3.4 to 1.2.
            for (int i = row; i < Rows; i++) rows[i].To(PlaceOf(i));
        }

        private IEnumerator<Wait> Restore()
        {
            yield return Wait.Until(static () => LocationManager.Instance is { isInitializationCompleted: true });
            string stored = LocationManager.GetAdditionalData(Key) ?? "";
            // With nothing stored, or fewer characters than rows, the remaining aisles stay open.
            for (int i = 0; i < Rows && i < stored.Length; i++) isClosed[i] = stored[i] == '1';
            for (int i = 0; i < Rows; i++) rows[i].Position = PlaceOf(i);
        }

        private Vector3 PlaceOf(int row)
        {
            float z = Stop;
            for (int i = 0; i <= row; i++) z += isClosed[i] ? Packed : Apart;
            return rows[row].Position with { Z = z };
        }

        /// <returns>Whether somebody between the rows has lived through it.</returns>
        private static bool Squeeze(float middle, float south, float north)
        {
            bool IsBetween(BaseCharacterController one) =>
                !one.IsDead && MathF.Abs(one.Position.X - middle) < HalfRow && one.Position.Z > south && one.Position.Z < north;
            bool isAnyLeft = false;
            foreach (var enemy in World.FindAll<EnemyCharacterController>())
            {
                if (!IsBetween(enemy)) continue;
                // A share of the health it started with, not of what is left, so a weakened enemy
                // can die here; hence the look at IsDead afterwards.
                enemy.TakeDamage((int)(enemy.StartHealth * PartOfHealth), DamageType.None);
                isAnyLeft |= !enemy.IsDead;
            }

            if (PlayerMainCharacterController.Instance is not { } hero || !IsBetween(hero)) return isAnyLeft;
            hero.HurtBy("Shelves", HeroPays);
            return true;
        }

        private sealed class Wheel : EventOnApplyInteraction
        {
            public Action Turns = null!;

            public override void OnApply() => Turns();
        }
    }
}

/*
 * Builds and paints the slot machine's window. Register gives Build to the catalogue; Build makes
 * the popup, then fills the fields of its SlotMachineUI with counters, reels, buttons and the two
 * overlays for spin rewards and the jackpot. Clicks go back to that component's handlers, with the
 * reel's index where one is needed. Reels are numbered from 0 throughout, and that index picks the
 * array entry, the place through LeftOf, the key and the symbols. The reels are painted from their
 * Turned and Speed at each drawing, over a cabinet that is baked without them.
 */
namespace Tavrel.Content.Screens;

/// <summary>The window of the slot machine: an exhibit of the sunk courthouse, in oak and brass.</summary>
[ContentModule]
internal static class SlotMachinePanel
{
    /// <summary>
    /// ReelTop is 158 + 84 = 242. Three cells of 96 and 96 more for the prizes put Below, the top
    /// of the spin buttons, at 626. DrawCabinet and the rewards plate use the same numbers, so a
    /// change here moves them together.
    /// </summary>
    private const float Width = 900, Height = 802, AdvertRow = 62, Margin = 30, Purse = 92, Top = 158, Cell = 96, ReelWidth = 226, Between = 28,
        ReelTop = Top + 84, Below = ReelTop + 3 * Cell + 96;

    /// <summary>
    /// Left edge of the first reel, which centres the three: (900 - 678 - 56) / 2 = 83.
    /// </summary>
    private static readonly float first = (Width - 3 * ReelWidth - 2 * Between) / 2;

    private static readonly SKColor oak = new(0x7A, 0x48, 0x30), brass = new(0xB4, 0x8A, 0x40), brassLit = new(0xE6, 0xC4, 0x7A),
        ivory = new(0xEF, 0xE4, 0xC8);

    private static readonly TextStyle sign = TextStyle.Title with { Size = 30 };

    private static readonly SKPath mark = SKPath.ParseSvgPathData("M0 -15 20 0 0 15Z");

    public static void Register() => Catalogue.Add(SlotMachineUI.Template, Build);

    private static SceneObject Build()
    {
        // Read once, while building: with adverts the window grows by 62 for one more row of
        // buttons, and Spins gets the same value to move the timers down.
        float adverts = AdManager.HasAdverts ? AdvertRow : 0;
        var panel = Popup.Make<SlotMachineUI>("SlotMachine", "SlotMachine/Title", "coins", Width, Height + adverts).Object.Need<Panel>();
        var machine = panel.Object.Need<SlotMachineUI>();
        Purses(machine, panel);
        machine.spinRewardsButton = panel.Put<Button>("Rewards", rewards =>
        {
            rewards.Term = "SlotMachine/Rewards";
            rewards.Icon = "gift";
            rewards.Key = Key.R;
            rewards.PadKey = Key.GamepadY;
            rewards.Clicked = machine.OnSpinRewardsButton;
        });
        machine.spinRewardsButton.Area.At(Width - Margin - 210, Purse, 210, 48);

        panel.Put<CustomGraphic>("Cabinet", cabinet => cabinet.Draw = (painter, box) => painter.Baked("slot machine", box, 6, DrawCabinet))
            .Area.At(Margin, Top, Width - 2 * Margin, Below - Top - 16);
        // The position in this array equals the reel's reel_ID, since both come from the same
        // running number.
        machine.reels = [.. Enumerable.Range(0, SlotMachine.Reels).Select(reel => Reel(panel, reel))];
        panel.Put<CustomGraphic>("Prizes", prizes => prizes.Draw = DrawPrizes).Area.At(first, ReelTop + 3 * Cell + 18, Width - 2 * first, 48);
        Spins(machine, panel, adverts);
        panel.Put<Label>("Hint", hint => { hint.Term = "SlotMachine/Hint"; hint.Color = Palette.Dust; hint.Alignment = Side.Center; })
            .Area.Place(Side.Bottom, 0, Margin - 2, Width - 2 * Margin, 56);

        machine.spinRewards = Rewards(machine, panel);
        machine.jackpotPopup = Jackpot(panel);
        return machine.Object;
    }

    /// <summary>What the hero has of each money, and the way to more gold.</summary>
    private static void Purses(SlotMachineUI machine, Panel panel)
    {
        // Money shares this variable and moves it on by 154, a purse of 146 and a gap of 8. The
        // order of the calls is therefore the order on screen, and after three of them the gold
        // button lands at 30 + 462 = 492.
        float left = Margin;
        machine.goldCounter = Money(ItemName.Resources_Gold);
        machine.creditCounter = Money(ItemName.Resources_Credit);
        machine.capCounter = Money(ItemName.Resources_Cap);
        machine.goldButton = panel.Put<Button>("Buy gold", buy => { buy.Icon = "plus"; buy.Clicked = machine.OnGoldButton; });
        machine.goldButton.Area.At(left, Purse, 48, 48);

        Label Money(ItemName money)
        {
            var recess = panel.Put<Surface>("Purse", recess => recess.Kind = SurfaceKind.Inset);
            recess.Area.At(left, Purse, 146, 48);
            recess.Put<Picture>("Coin", coin => { coin.Image = ItemManager.database[money].icon; coin.Style = PictureStyle.Item; })
                .Area.At(8, 4, 40, 40);
            var amount = recess.Put<Label>("Amount", amount => { amount.Style = TextStyle.Count; amount.Alignment = Side.Right; });
            amount.Area.Fill(48, 0, 14, 0);
            left += 154;
            return amount;
        }
    }

    /// <summary>Below each reel: its spin, which costs gold unless it is free or an advert pays, and when it is free again.</summary>
    private static void Spins(SlotMachineUI machine, Panel panel, float adverts)
    {
        machine.timerToFreeSpeenON = new Label[SlotMachine.Reels];
        // Spin and free spin buttons get the same place and the same keys, so they are
        // alternatives for one reel. Neither is hidden here; both stay reachable through the
        // machine's arrays.
        machine.spinButtons = Buttons(panel, "Spin", "SlotMachine/Spin", "coins", machine.OnSpinButton);
        machine.freeSpinButtons = Buttons(panel, "Free spin", "SlotMachine/Free", "rotate", machine.OnFreeSpinButton);
        machine.videoButtons = Buttons(panel, "Advert", "SlotMachine/Advert", "play", machine.OnVideoButton);
        for (int reel = 0; reel < SlotMachine.Reels; reel++)
        {
            // Buttons puts all rows at Below, so the advert row is moved afterwards. The anchored
            // position grows upwards, hence the minus to go down.
            machine.videoButtons[reel].Area.AnchoredPosition -= new Vector2(0, AdvertRow);
            // Buttons also gave this row the digits of the spin buttons; clearing them keeps one
            // press from meaning two things.
            machine.videoButtons[reel].Key = Key.None;
            machine.videoButtons[reel].Object.SetActive(adverts > 0);
            var timer = machine.timerToFreeSpeenON[reel] =
                panel.Put<Label>("Next free spin", next =>
                {
                    next.Term = "SlotMachine/FreeIn";
                    next.Style = TextStyle.Caption;
                    next.Color = Palette.Dust;
                    next.Alignment = Side.Center;
                });
            // Sits 56 below the top of the spin buttons, at 682, or at 744 when the advert row
            // takes up the 62 between.
            timer.Area.At(LeftOf(reel), Below + 56 + adverts, ReelWidth, 30);
        }
    }

    /// <summary>
    /// Counted from the panel's left edge: 83, 337 and 591 for the three reels.
    /// </summary>
    private static float LeftOf(int reel) => first + reel * (ReelWidth + Between);

    private static Reel Reel(Panel panel, int number)
    {
        var strip = panel.Put<CustomGraphic>($"Reel {number + 1}");
        strip.Area.At(LeftOf(number), ReelTop, ReelWidth, 3 * Cell);
        strip.Reach = 0;
        var reel = strip.Object.Add<Reel>(reel =>
        {
            reel.strip = strip;
            reel.sound = strip.Object.Add<SoundSource>();
            reel.tick = Audio.Clip("reel-tick");
            reel.reel_ID = number;
        });
        // Set only now because the drawing needs the finished Reel, which Add returns.
        strip.Draw = (painter, box) => DrawReel(painter, box, reel);
        return reel;
    }

    /// <summary>
    /// Makes one button per reel and returns them in reel order. Each click handler captures the
    /// index of its own pass, so the shared action learns which reel was meant.
    /// </summary>
    private static Button[] Buttons(Panel panel, string name, string term, string icon, Action<int> clicked) =>
        [.. Enumerable.Range(0, SlotMachine.Reels).Select(reel =>
        {
            var button = panel.Put<Button>($"{name} {reel + 1}", button =>
            {
                button.Term = term;
                button.Icon = icon;
                // Counts on the digit keys being consecutive: reel 2 gets the third one.
                button.Key = Key.Digit1 + reel;
                button.PadKey = reel switch { 0 => Key.GamepadLeftBumper, 1 => Key.GamepadX, _ => Key.GamepadRightBumper };
                button.Clicked = () => clicked(reel);
            });
            button.Area.At(LeftOf(reel), Below, ReelWidth, 54);
            return button;
        })];

    /// <summary>
    /// Makes the hidden overlay for spin rewards, with the same place and size as the cabinet, so
    /// it covers the reels when shown.
    /// </summary>
    private static SpinRewardsUI Rewards(SlotMachineUI machine, Panel panel)
    {
        var plate = panel.Put<Surface>("Spin rewards", plate => { plate.Kind = SurfaceKind.Plate; plate.Opacity = 0.97f; });
        plate.TakesPointer = true;
        plate.Area.At(Margin, Top, Width - 2 * Margin, Below - Top - 16);
        plate.Object.SetActive(false);
        plate.Put<Label>("Words", words => { words.Term = "SlotMachine/RewardWords"; words.Wraps = true; words.Alignment = Side.Top; })
            .Area.At(40, 40, Width - 2 * Margin - 80, 60);
        return plate.Object.Add<SpinRewardsUI>(track =>
        {
            track.machine = machine;
            // The last point is the full length of the gauge, so the points have to be in rising
            // order.
            track.progress = plate.Put<Gauge>("Spins", spins => { spins.Max = SpinRewardsUI.points[^1]; spins.Color = Palette.Amber; });
            track.progress.Area.At(40, 116, Width - 2 * Margin - 80, 18);
            track.reward_items = [.. SpinRewardsUI.points.Select((_, i) => Reward(track, plate, i))];
        });
    }

    private static RewardUI Reward(SpinRewardsUI track, Surface plate, int number)
    {
        const float width = 240;
        var card = plate.Put<Surface>($"Reward {number + 1}", card => card.Kind = SurfaceKind.Inset);
        // The cards start at 40, 300 and 560, and the third ends at 800, which leaves 40 at the
        // right of the plate's 840. A fourth point would need narrower cards.
        card.Area.At(40 + number * (width + 20), 164, width, 230);
        card.Put<Picture>("Gold", gold => { gold.Image = ItemManager.database[ItemName.Resources_Gold].icon; gold.Style = PictureStyle.Item; })
            .Area.At(24, 18, 88, 88);
        return card.Object.Add<RewardUI>(reward =>
        {
            reward.id = number;
            reward.track = track;
            reward.gold = card.Put<Label>("Amount", gold => { gold.Style = TextStyle.Figure; gold.Color = Palette.AmberLit; });
            reward.gold.Area.At(124, 18, 100, 88);
            reward.spinCounter = card.Put<Label>("Spins", spins => { spins.Style = TextStyle.Count; spins.Alignment = Side.Center; });
            reward.spinCounter.Area.At(16, 116, width - 32, 32);
            reward.takeButton = card.Put<Button>("Take", take => { take.Term = "SlotMachine/Take"; take.Clicked = reward.OnTakeButton; });
            reward.takeButton.Area.At(16, 164, width - 32, 48);
        });
    }

    /// <summary>
    /// Makes the hidden jackpot view and returns it with its icon and amount still empty, to be
    /// filled before it is shown. Offsets from the centre grow upwards: picture at 70, gold at
    /// -150, button at -250.
    /// </summary>
    private static JackpotUI Jackpot(Panel panel)
    {
        var veil = panel.PutVeil("Jackpot", .8f);
        veil.Area.Fill(8, 80, 8, 8);
        veil.TakesPointer = true;
        veil.Object.SetActive(false);
        var jackpot = veil.Object.Add<JackpotUI>();
        jackpot.icon = veil.Put<Picture>("Symbol", symbol => symbol.Style = PictureStyle.Item);
        jackpot.icon.Area.Place(Side.Center, 0, 70, 340, 340);
        jackpot.amount = veil.Put<Label>("Gold", gold =>
        {
            gold.Style = TextStyle.Figure with { Size = 72 };
            gold.Color = Palette.AmberLit;
            gold.Alignment = Side.Center;
        });
        jackpot.amount.Area.Place(Side.Center, 0, -150, 500, 90);
        var take = veil.Put<Button>("Take jackpot", take =>
        {
            take.Term = "SlotMachine/Take";
            take.Kind = ButtonKind.Main;
            take.Action = GameKeys.Interact;
            // Only hides the view again; no gold is paid in this handler.
            take.Clicked = () => veil.Object.SetActive(false);
        });
        take.Area.Place(Side.Center, 0, -250, 260, 56);
        return jackpot;
    }

    private static void DrawCabinet(SKCanvas c, SKRect box, string _)
    {
        using var paint = new SKPaint { IsAntialias = true };
        paint.Shader = SKShader.CreateLinearGradient(new(0, 0), new(0, box.Height), [oak.Mix(Palette.Bone, 0.16f), oak, oak.Mix(Palette.Ink, 0.5f)],
            [0, 0.25f, 1], SKShaderTileMode.Clamp);
        c.DrawRoundRect(box, 22, 22, paint);
        paint.Shader = null;
        paint.Color = Palette.Ink.Fade(0.13f);
        // The fixed seed gives the same grain at every painting. Next leaves out its upper bound,
        // so the lines lie 7 to 18 apart and are 1 to 3 thick.
        var grain = new Random(9);
        for (float y = 6; y < box.Height - 6; y += grain.Next(7, 19)) c.DrawRoundRect(SKRect.Create(8, y, box.Width - 16, grain.Next(1, 4)), 2, 2,
            paint);
        paint.Style = SKPaintStyle.Stroke;
        foreach (var (inset, width, colour) in new[] { (1.5f, 3f, Palette.Ink.Fade(0.8f)), (9, 4, brass), (12, 1.5f, Palette.Ink.Fade(0.4f)) })
        {
            (paint.StrokeWidth, paint.Color) = (width, colour);
            c.DrawRoundRect(SKRect.Inflate(box, -inset, -inset), 18, 18, paint);
        }
        paint.Style = SKPaintStyle.Fill;

        var plate = SKRect.Create(box.MidX - 170, 20, 340, 48);
        paint.Color = Palette.Ink.Fade(0.6f);
        c.DrawRoundRect(SKRect.Create(plate.Left, plate.Top + 3, plate.Width, plate.Height + 2), 8, 8, paint);
        paint.Shader = SKShader.CreateLinearGradient(new(0, 20), new(0, 68), [brassLit, brass], SKShaderTileMode.Clamp);
        c.DrawRoundRect(plate, 8, 8, paint);
        paint.Shader = null;
        var words = InterfaceAssets.Shaper.Shape(Translations.Format("SlotMachine/Sign"), sign);
        paint.Color = Palette.Print;
        words.Draw(c, box.MidX - words.Width / 2, plate.MidY + 11, paint);
        for (int lamp = 0; lamp < 10; lamp++)
        {
            // Five lamps run inwards from each side: 46 to 198 on the left and, in a box 840 wide,
            // 794 to 642 on the right. The sign between them covers 250 to 590.
            float x = lamp < 5 ? 46 + lamp * 38 : box.Width - 46 - (lamp - 5) * 38;
            paint.Color = Palette.AmberLit.Fade(0.25f);
            c.DrawCircle(x, plate.MidY, 14, paint);
            paint.Color = lamp % 2 == 0 ? Palette.AmberLit : Palette.Bone;
            c.DrawCircle(x, plate.MidY, 7, paint);
        }
        for (int reel = 0; reel < SlotMachine.Reels; reel++)
        {
            // LeftOf and ReelTop count from the panel, while this drawing counts from the
            // cabinet's corner, so Margin and Top are taken off. The 8 is the width of the brass
            // around the reel: the first frame starts at 83 - 30 - 8 = 45.
            var frame = SKRect.Create(LeftOf(reel) - Margin - 8, ReelTop - Top - 8, ReelWidth + 16, 3 * Cell + 16);
            paint.Color = Palette.Ink.Fade(0.75f);
            c.DrawRoundRect(SKRect.Inflate(frame, 3, 3), 12, 12, paint);
            paint.Color = brass;
            c.DrawRoundRect(frame, 10, 10, paint);
        }
    }

    /// <summary>
    /// Paints the part of the strip that shows, from how far the reel has turned in cells. Symbols
    /// move down as Turned grows, and the one with entry + Turned = 2 lies on the middle line.
    /// </summary>
    private static void DrawReel(Painter painter, SKRect box, Reel reel)
    {
        var c = painter.Canvas;
        c.Save();
        c.ClipRect(box);
        painter.Box(box, ivory);
        int symbols = reel.numberRewards;
        // Covers each entry whose centre is at most two cells from the middle, which takes in
        // those cut by the edges. At 0 these are entries 0 to 4; at 2.25 they are -2 to 1, with
        // centres from -1.75 to 1.25 cells.
        for (int entry = (int)MathF.Ceiling(-reel.Turned); entry <= 4 - reel.Turned; entry++)
        {
            // Wraps an entry into 1 to symbols, the numbering of the rewards. In C# the remainder
            // of a negative number is negative, so eight rounds are added first; this holds while
            // Turned is below 8 * symbols. With 10 symbols entry 0 gives 10, and entries 1 and 11
            // give 1. A count of zero would throw.
            var slot = SlotMachine.rewards[reel.reel_ID][(entry - 1 + 8 * symbols) % symbols + 1];
            float y = box.MidY + (entry - 2 + reel.Turned) * Cell;
            painter.Box(SKRect.Create(box.Left, y - Cell / 2 - 1, box.Width, 2), Palette.Print.Fade(0.16f));
            // A money symbol is smaller and moves left to make room for its amount; others stand
            // in the middle.
            float x = slot.IsMoney ? box.Left + 66 : box.MidX, size = slot.IsMoney ? 74 : 88;
            // Above this speed two faint copies, 16 above and below a paler symbol, give the look
            // of motion.
            if (reel.Speed > 0.6f)
                foreach (float way in (ReadOnlySpan<float>)[-16, 16]) Symbol(slot.icon, x, y + way, size, 0.3f);
            Symbol(slot.icon, x, y, size, reel.Speed > 0.6f ? 0.6f : 1);
            if (slot.IsMoney) painter.Text($"{slot.number}", box.Left + 124, Painter.Baseline(y, TextStyle.Figure), TextStyle.Figure, Palette.Print);
        }
        c.Restore();
        painter.Baked("slot machine's reel", box, 0, static (c, area, _) =>
        {
            using var paint = new SKPaint();
            paint.Shader = SKShader.CreateLinearGradient(new(0, 0), new(0, area.Height),
                [Palette.Ink.Fade(0.82f), Palette.Ink.Fade(0.3f), Palette.Clear, Palette.Clear, Palette.Ink.Fade(0.3f), Palette.Ink.Fade(0.86f)],
                [0, 0.2f, 0.36f, 0.64f, 0.8f, 1], SKShaderTileMode.Clamp);
            c.DrawRect(area, paint);
            paint.Shader = null;
            paint.Color = Palette.Health.Fade(0.75f);
            foreach (float y in (float[])[area.MidY - Cell / 2, area.MidY + Cell / 2]) c.DrawRect(SKRect.Create(0, y - 1, area.Width, 2), paint);
            paint.IsAntialias = true;
            paint.Color = Palette.Health;
            c.Translate(0, area.MidY);
            c.DrawPath(mark, paint);
            c.Translate(area.Width, 0);
            c.Scale(-1, 1);
            c.DrawPath(mark, paint);
        });

        void Symbol(string icon, float x, float y, float size, float opacity) =>
            painter.ItemIcon(icon, SKRect.Create(x - size / 2, y - size / 2, size, size), opacity);
    }

    /// <summary>What three alike pay.</summary>
    private static void DrawPrizes(Painter painter, SKRect box)
    {
        // The amounts come from the machine's own constants, so the text follows when those
        // change.
        foreach (var (half, symbol, gold) in new[] { (0, ItemName.Trash_PoliceBadge, SlotMachine.JACKPOT_1),
            (1, ItemName.Resources_GoldCup, SlotMachine.JACKPOT_2) })
        {
            // Each half gives up 8 on its inner side, which leaves 16 between them: in a box 734
            // wide they cover 0 to 359 and 375 to 734.
            float x = box.Left + half * (box.Width / 2 + 8);
            painter.Inset(SKRect.Create(x, box.Top, box.Width / 2 - 8, box.Height));
            for (int i = 0; i < 3; i++) painter.ItemIcon(ItemManager.database[symbol].icon, SKRect.Create(x + 18 + i * 46, box.Top + 4, 40, 40));
            painter.ItemIcon(ItemManager.database[ItemName.Resources_Gold].icon, SKRect.Create(x + 196, box.Top + 4, 40, 40));
            painter.Text($"{gold}", x + 246, Painter.Baseline(box.MidY, TextStyle.Figure), TextStyle.Figure, Palette.AmberLit);
        }
    }
}

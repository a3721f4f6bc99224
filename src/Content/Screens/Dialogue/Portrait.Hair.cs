/*
 * Paints hair, beard, eyewear and hat from the columns of a row, each in a method of its own that
 * lays shapes over what is already on the canvas. Hair and hat depend on each other: Hair paints
 * less under a hat that covers the head, and a hood replaces the hair at the back. A new hat
 * therefore needs a case in Hat and a decision in Hair, and a new cut may need a shape in
 * BehindHead too. Cuts and hats without a shape throw, while an unknown beard is left out.
 */
namespace Tavrel.Content.Screens;

/// <summary>Hair, beards, and what is worn on the head.</summary>
internal sealed partial class Portrait
{
    /// <summary>
    /// These shapes fill the place of the face as well, so they have to be on the canvas before the
    /// head is. A hood is asked for first and wins over any cut: only its dark inside is seen. Cuts
    /// not named here have nothing at the back.
    /// </summary>
    private void BehindHead()
    {
        if (row["hat"] == "hood") Fill(Dark(Colour("hat colour"), .62f), "M124 200q0-120 98-124 98 4 98 124l-10 150H134z");
        else if (row["cut"] == "bob") Faceted(Dark(hair, .2f), "M126 214q-26-150 92-158 112 6 106 146l10 76-34 26H144l-30-22z");
        else if (row["cut"] == "long") Faceted(Dark(hair, .2f), "M124 214q-24-148 98-152 120 4 100 152l18 160H106z");
        else if (row["cut"] == "bun") Faceted(Dark(hair, .12f), "M222 30a42 38 0 1 0 .1 0z");
    }

    private void Hair()
    {
        // Names the hats that leave the hair in sight. Any other counts as covering, also a new
        // one that is not added here.
        bool isCovered = row["hat"] is not ("-" or "bandage" or "goggles" or "pillbox" or "nurse" or "leaves");
        // And binds before or, so a fringe always ends here, with or without a hat; it has no
        // shape in the switch below. A short cut under a cap also gets no more than these tufts at
        // the temples. Long hair under a cap goes on and is clipped, and without a hat all cuts
        // but the fringe go on.
        if (isCovered && row["cut"] is not ("bald" or "bob" or "long") || row["cut"] == "fringe")
        {
            Both(hair, "M134 202q-10-44 8-72l16 4-8 36-4 34z");
            return;
        }
        canvas.Save();
        // Keeps the hair below y = 120, or it would stick out above the hat. Save and Restore
        // enclose the clip, so that it does not cut what is painted later.
        if (isCovered) canvas.ClipRect(new(0, 120, Width, Height));
        // Only the front. Side and bob share a shape, as do long and bun, because BehindHead makes
        // the difference. Bald gives null and paints nothing.
        string? shape = row["cut"] switch
        {
            "crop" => "M139 194q-12-112 83-118 95 6 83 118l-9-30-8-34q-66-16-132 0l-8 34z",
            "short" => "M136 198q-18-104 44-122l10-12 16 6 22-10 14 10q82 6 66 128l-12-34-10-32-34 8-12-10-34 12-46-8-12 32z",
            "side" or "bob" => "M138 196q-14-104 62-124 70-16 98 42 12 30 8 82l-14-42q-10-26-24-32-60 24-104 12-16 18-26 62z",
            "long" or "bun" => "M136 210q-14-130 86-138 100 8 86 138l-14-50q-20-20-72-48-52 28-72 48z",
            "curly" => "M140 196q-26-14-14-42-14-30 14-46 0-34 34-34 18-26 48-14 32-14 50 14 34 2 34 34 26 18 12 46 12 28-14 42l-10-46"
                + "q-22 2-28-16-22 12-42-2-22 14-42 2-8 18-32 16z",
            "wild" => "M138 206l-22-26 12-12-22-32 28-6-10-38 36 6 8-36 32 18 24-30 20 30 36-18 6 36 36-4-12 36 28 10-24 30 12 14-20 22"
                + "-12-58-24 4-14-22-26 20-22-20-24 20-16-10-16 16z",
            "bald" => null,
            _ => throw row.Wrong($"there is no cut {row["cut"]}"),
        };
        if (shape != null) Faceted(hair, shape);
        canvas.Restore();
    }

    private void Beard()
    {
        // The upper edge of a beard, left open: it runs from (144, 214) to (300, 214), and each
        // case adds the way back along the chin. What is added has to start from that right end.
        const string jaw = "M144 214l16 30 30 6 32-8 32 8 30-6 16-30";
        switch (row["beard"])
        {
            // A plain box down to y = 324, which Within cuts to the outline of the head. An alpha
            // of 70 of 255 lets the skin show through.
            case "stubble": Within(Head, () => Fill(Dark(hair, .3f).WithAlpha(70), jaw + "v110H144z")); break;
            case "goatee": Faceted(hair, "M198 284q24 6 48 0l-4 32-20 18-20-18z"); break;
            case "full": Faceted(hair, jaw + "q6 70-30 104l-48 22-48-22q-36-34-30-104z"); break;
            case "long": Faceted(hair, jaw + "q10 80-26 130l-12 34-14-10-26 44-24-44-16 10-12-34q-36-50-26-130z"); break;
        }
    }

    /// <summary>
    /// Each thing is asked for by itself, so somebody can wear several, and the later ones lie on
    /// top.
    /// </summary>
    private void Eyewear()
    {
        if (Has("glasses"))
        {
            // An arc that ends where it starts draws nothing, so it ends 0.1 beside it and is then
            // closed: a full ellipse around (186, 202). The first two digits of the colour are its
            // alpha, 48 of 255, which keeps the eye visible.
            Both(SKColor.Parse("#30DDF0F4"), "M186 180a24 22 0 1 0 .1 0z");
            // The bridge ends at x = 222, the middle of the face, where its mirror image meets it.
            Mirrored(_ => Line(ink, 4, "M186 180a24 22 0 1 0 .1 0M210 198q6-5 12-5M162 198l-18-4"));
        }
        if (Has("shades")) Both(SKColor.Parse("#23202A"), "M142 188h81v8h-10q-2 28-28 28t-28-28h-15z");
        // Both gleams are written out and not mirrored, so that they slant the same way, as from
        // one light.
        if (Has("shades")) Line(SKColor.Parse("#8899B4C4"), 3, "M172 212l14-16M244 212l14-16");
        if (Has("patch")) Fill(ink, "M236 188h44q2 32-22 32t-22-32zM300 200l-18-6-136-44 2-7 152 48z");
        if (Has("pencil")) Line(SKColor.Parse("#E8BC4A"), 7, "M118 214l34-44");
        // The visor comes last, over all other eyewear. Something new belongs before this line, or
        // it is painted only with a visor.
        if (!Has("visor")) return;
        Faceted(SKColor.Parse("#8FB0BE"), "M138 160q84-22 168 0l-4 68q-80 30-160 0z");
        Line(SKColor.Parse("#CCFFFFFF"), 6, "M170 218l34-52M194 222l18-28");
    }

    private void Hat()
    {
        // Leaves before the colour is looked up, so a row without a hat needs none.
        if (row["hat"] == "-") return;
        var cloth = Colour("hat colour");
        const string opening = "M222 116q-74 14-76 84 2 84 76 126 74-42 76-126-2-70-76-84z";
        switch (row["hat"])
        {
            case "cap":
                Faceted(cloth, "M138 150l-22-52q40-40 106-40t106 40l-22 52z");
                Faceted(Dark(cloth, .45f), "M138 124q84-16 168 0v30H138z");
                Faceted(SKColor.Parse("#26262A"), "M134 152q88-20 176 0-26 26-88 24t-88-24z");
                Fill(SKColor.Parse("#E2BE3C"), "M222 84l14 10-4 20h-20l-4-20z");
                break;
            case "flatcap":
                Faceted(cloth, "M128 156q-10-82 94-88 104 6 94 88-94-26-188 0z");
                Faceted(Dark(cloth, .3f), "M132 154q90-34 180 0-30 18-90 14-60 4-90-14z");
                break;
            case "helmet":
                Faceted(cloth, "M130 154q-2-100 92-102 94 2 92 102z");
                Faceted(Dark(cloth, .2f), "M112 158q110-34 220 0l-4 12q-106-20-212 0z");
                // The lamp: a dark disc of radius 22 under a bright one of 15, which leaves a rim
                // of about 7.
                Disc(ink, 222, 106, 22);
                Disc(SKColor.Parse("#F6E2A0"), 221, 105, 15);
                break;
            case "beanie":
                Faceted(cloth, "M136 150q-4-94 86-96 90 2 86 96z");
                Faceted(Light(cloth, .12f), "M132 128q90-22 180 0v36q-90-20-180 0z");
                Line(Dark(cloth, .3f), 3, "M156 126v30M182 122v30M208 120v30M236 120v30M262 122v30M288 126v30");
                break;
            case "brim":
                Faceted(cloth, "M144 140l12-80q32-16 66-4 34-12 66 4l12 80z");
                Faceted(Dark(cloth, .55f), "M147 112q75-12 150 0l4 28H143z");
                // The brim is painted last, over the lower edges of the crown and its band.
                Faceted(cloth, "M78 152q144-52 288 0-40 24-144 6-104 18-144-6z");
                break;
            case "beret": Faceted(cloth, "M142 146q-44-22-14-56 50-40 122-30 88 16 86 66-8 22-34 20-80-30-160 0z"); break;
            case "bandana":
                Faceted(cloth, "M136 170q-8-92 86-94 94 2 86 94-86-44-172 0z");
                Fill(Dark(cloth, .3f), "M302 150l44 8-20 16 22 34-34-18z");
                break;
            case "toque":
                Faceted(cloth, "M148 120q-40-22-22-62 16-30 48-20 22-28 48-22 30-6 48 22 34-10 48 20 18 40-22 62z");
                Faceted(Dark(cloth, .08f), "M142 110q80-14 160 0v44q-80-16-160 0z");
                break;
            case "bandage":
                Faceted(cloth, "M137 142q80-34 164-22l5 32q-84-10-168 20z");
                Fill(SKColor.Parse("#A8382E"), "M160 142l22-6 4 14-22 8z");
                break;
            case "goggles":
                Faceted(cloth, "M136 128q86-22 172 0v20q-86-20-172 0z");
                // The frame and the glass share their middle: 100 + 26 = 126 and 108 + 18 = 126,
                // so the rim is 8 wide all round.
                Both(SKColor.Parse("#B98A3C"), "M188 100a28 26 0 1 0 .1 0z");
                Both(SKColor.Parse("#8CC4C0"), "M188 108a20 18 0 1 0 .1 0z");
                break;
            case "pillbox" or "nurse":
                Faceted(cloth, "M166 106l-6-48q62-20 124 0l-6 48q-56-14-112 0z");
                // The cross has the trim's colour unless the hat has the same one and would
                // swallow it; then it is a fixed green.
                Fill(Colour("trim") == cloth ? SKColor.Parse("#3E8A5A") : Colour("trim"), "M217 60h10v10h10v10h-10v10h-10V80h-10V70h10z");
                break;
            case "leaves": Both(cloth, "M224 128l-22-70-14 44-40-44 6 52-48-14 30 44-22 14 46 4 16-22 22 12z"); break;
            case "cone":
                Faceted(cloth, "M140 136q82-34 164 0L236 8h-28z");
                Fill(Colour("trim"), "M166 88q56-16 112 0l12 22q-68-18-136 0z");
                break;
            case "hood":
                using (var face = SKPath.ParseSvgPathData(opening))
                {
                    // Difference keeps the paint out of the opening, so the hood closes around the
                    // face and does not cover it.
                    canvas.ClipPath(face, SKClipOperation.Difference, antialias: true);
                    Faceted(cloth, "M222 56q108 8 108 150l-4 90-28 58-76 26-76-26-28-58-4-90q0-142 108-150z");
                }
                break;
            default: throw row.Wrong($"there is no hat {row["hat"]}");
        }
    }
}

/*
 * Paints what somebody wears below the neck, as the column "clothes" of his row says. The
 * shoulders come first as a ground, then the shapes of one kind of clothes, then a strap and a
 * card over them. Each shape covers those before it, so the order within a case is that of the
 * layers: shirt, tie, collar, lapels. The outlines are SVG path data around a middle at x = 222,
 * and those given to Both describe one side only.
 */
namespace Tavrel.Content.Screens;

internal sealed partial class Portrait
{
    private const string Shoulders = "M42 520l12-100q8-30 40-40l84-36 44 44 44-44 84 36q32 10 40 40l12 100z";

    private void Clothes()
    {
        var cloth = Colour("cloth");
        var trim = Colour("trim");
        // A vest leaves the arms bare, so the ground is painted in a darker skin and the cloth
        // follows in its own case.
        Faceted(row["clothes"] == "vest" ? Dark(skin, .06f) : cloth, Shoulders);
        switch (row["clothes"])
        {
            case "jacket":
                Faceted(trim, "M180 346l42 30 42-30-10 174h-64z");
                Both(Light(cloth, .16f), "M180 330l-38 36 24 30-10 14 44 60 4-70z");
                break;
            case "shirt" or "coat":
                Faceted(SKColor.Parse("#D8D4C4"), "M180 344l42 32 42-32-42 130z");
                Faceted(trim, "M210 378h24l-5 20 11 74-18 26-18-26 11-74z");
                Both(SKColor.Parse("#ECE8DA"), "M180 330l42 44-26 26-24-52z");
                Both(Light(cloth, .14f), "M174 342l-34 30 18 34-10 14 74 100v-20z");
                break;
            case "plain":
                Both(trim, "M166 340q14 52 56 60v-16q-34-8-42-50z");
                Fill(Dark(skin, .12f), "M180 334q8 42 42 50 34-8 42-50-42 46-84 0z");
                break;
            case "uniform":
                Both(Light(cloth, .14f), "M180 328l42 48-34 30-26-52z");
                Both(trim, "M86 382l60-26 7 16-60 26z");
                Both(Dark(cloth, .2f), "M112 446h66v16l-33 12-33-12z");
                Line(Dark(cloth, .45f), 4, "M222 380v140");
                // From 416 in steps of 40 while above the lower edge: a height of 520 gives
                // buttons at 416, 456 and 496, each 10 to the right of the seam at 222.
                for (int y = 416; y < Height; y += 40) Disc(trim, 232, y, 6);
                break;
            case "quilted":
                // The seams run from x = 40 to 404, a little past the shoulders at 42 to 402, and
                // Within cuts them off at the outline.
                Within(Shoulders, () => Line(Dark(cloth, .4f), 3, "M40 412q182 26 364 0M40 450q182 26 364 0M40 488q182 26 364 0M222 380v140"));
                Both(Light(cloth, .16f), "M176 316l46 56v20l-64-34z");
                Disc(trim, 150, 440, 13);
                break;
            case "vest":
                Both(cloth, "M178 336l-58 26q14 70-16 158h114V396z");
                Both(trim, "M122 410h62v18h-62z");
                Fill(ink, "M112 468h220v13H112z");
                break;
            case "apron":
                Both(Light(cloth, .14f), "M180 332l42 50-30 18-24-50z");
                Both(trim, "M140 358l20-8 14 90h-20z");
                Faceted(trim, "M146 430h152l10 90H136z");
                Both(SKColor.Parse("#D9B45A"), "M164 436a7 7 0 1 0 .1 0z");
                break;
            case "roll":
                Faceted(Light(cloth, .1f), "M174 316q48 28 96 0l8 52q-56 34-112 0z");
                Within(Shoulders, () => Line(trim, 7, "M40 446q182 26 364 0M40 468q182 26 364 0"));
                break;
            case "scarf":
                // The hanging end comes first, so that the part wound round the neck covers where
                // it begins.
                Faceted(Dark(trim, .12f), "M196 400l48-8 10 100-30-12-20 18z");
                Faceted(trim, "M162 326q60 40 120 0l22 42-40 40-42 18-44-18-40-40z");
                Fill(Dark(trim, .45f), "M170 366q52 32 110-4l-6 16q-52 24-98 4z");
                break;
            case "robe":
                Faceted(Light(cloth, .08f), "M160 330q62 50 124 0l30 44q-92 76-184 0z");
                Line(Dark(cloth, .3f), 4, "M130 420l14 100M310 420l-12 100");
                break;
            // A misspelt or new kind stops here with an error that names it, instead of leaving
            // bare shoulders.
            default: throw row.Wrong($"there are no clothes {row["clothes"]}");
        }
        if (Has("strap")) Faceted(SKColor.Parse("#4A3624"), "M292 354l28 12-150 154h-42z");
        // The card is the last layer. Anything added after this line would be painted only for
        // those who have one.
        if (!Has("card")) return;
        Line(ink, 3, "M184 380l38 56 38-56");
        Faceted(trim, "M198 432h48v74h-48z");
        Line(Dark(trim, .6f), 2.5f, "M206 452h32M206 466h32M206 480h20");
    }
}

using Tavrel.Content.Places;

namespace Tavrel.Bench;

/// <summary>Photographs places from low down with a long lens, as models on a table: sharp in the middle, soft before and behind.</summary>
internal static class Postcards
{
    private const int Width = 1450, Height = 550, Oversampling = 2;

    public static void Draw(string[] scenes)
    {
        using var studio = new Studio(Width * Oversampling, Height * Oversampling);
        foreach (var place in Atlas.Places.Where(place => scenes.Length == 0 || scenes.Contains(GameManager.Scenes[place.Scene])))
        {
            string scene = GameManager.Scenes[place.Scene];
            var card = place.Postcard;
            PlaceSheets.Enter(scene);
            PlaceSheets.SetHour(World.Find<Daylight>()!, card.Hour);
            PlayerMainCharacterController.Instance!.Object.SetActive(false);
            var rig = new SceneObject("Studio camera") { Angles = new(27, 315 + card.Turn, 0) };
            rig.Position = new Vector3(card.X, 0.9f, card.Z) - rig.Forward * (25 * card.Distance);
            rig.Add<Camera>(camera => camera.FieldOfView = 16);

            // Smoke and sparks need a while to rise.
            for (int frame = 0; frame < 25; frame++)
            {
                World.Advance(0.1f);
                foreach (var thing in World.FindAll<Prop>()) thing.IsMarked = false;
                studio.Draw(isSeen: false);
            }
            using var picture = studio.Take();
            string folder = Path.GetDirectoryName(Directory.GetFiles("src/Content/Places", place.GetType()
                .Name + ".cs", SearchOption.AllDirectories)[0])!;
            File.WriteAllBytes(Path.Combine(folder, $"place-{scene}.jpg"), Develop(picture));
            Console.WriteLine($"{folder}/place-{scene}.jpg");
        }
    }

    private static byte[] Develop(SKImage picture)
    {
        using var card = SKSurface.Create(new SKImageInfo(Width, Height));
        var canvas = card.Canvas;
        var all = SKRect.Create(Width, Height);
        canvas.DrawImage(picture, all, new SKSamplingOptions(SKFilterMode.Linear));
        using var sharp = card.Snapshot();

        // Out of focus towards the upper and lower edge.
        canvas.SaveLayer();
        canvas.DrawImage(sharp, all, SKSamplingOptions.Default, new() { ImageFilter = SKImageFilter.CreateBlur(3, 3, SKShaderTileMode.Clamp) });
        var depth = SKShader.CreateLinearGradient(new(0, 0), new(0, Height), [SKColors.Black, SKColors.Empty, SKColors.Empty, SKColors.Black],
            [0, 0.28f, 0.76f, 1], SKShaderTileMode.Clamp);
        canvas.DrawRect(all, new() { Shader = depth, BlendMode = SKBlendMode.DstIn });
        canvas.Restore();

        // A glow around what is bright.
        var highlights = SKColorFilter.CreateColorMatrix([2, 0, 0, 0, -1.1f, 0, 2, 0, 0, -1.15f, 0, 0, 2, 0, -1.2f, 0, 0, 0, 0.6f, 0]);
        canvas.DrawImage(sharp, all, SKSamplingOptions.Default,
            new() { ImageFilter = SKImageFilter.CreateBlur(18, 18, SKImageFilter.CreateColorFilter(highlights)), BlendMode = SKBlendMode.Screen });
        return card.Snapshot().Encode(SKEncodedImageFormat.Jpeg, 86).ToArray();
    }
}

/*
 * Draws people and enemies from several sides, along with the portraits of those who have
 * expressions. Draw stands one body at a time before a fixed camera, turns it, shoots it, and
 * saves a sheet for every four names. DrawBusts needs no camera and lines up portraits only. Both
 * get these from Bust, and both open the preferences in memory before they begin the world and
 * register the content.
 */
using Tavrel.Content;
using Tavrel.Content.Enemies;
using Tavrel.Content.Npcs;
using Tavrel.Content.Screens;
using Tavrel.Content.Sites;

namespace Tavrel.Bench;

/// <summary>People with all their expressions, and from in front, from the side and from behind, as near as a camera comes.</summary>
internal static class CastSheet
{
    private const int Wide = 300, High = 400, People = 4;

    /// <param name="names">All if there are none. A tier among them, such as T4, is that of the enemies.</param>
    public static void Draw(string[] names)
    {
        var tier = Tier.T1;
        // This goes through all names before anything is drawn, so a tier also counts for the
        // names in front of it, and the last tier wins. "T4" itself is dropped here; if nothing
        // else was given, the list is empty and everybody in Role.All is drawn.
        names = [.. names.Where(name => !Enum.TryParse(name, out Tier asked) || (tier = asked) < Tier.T1)];
        using var studio = new Studio(Wide, High);
        Preferences.OpenInMemory();
        World.Begin(seed: 1);
        GameContent.Register();
        var site = new Site(growth: 0);
        site.Light(hour: 11);
        var camera = new SceneObject("Camera") { Position = new(0, 2.1f, -4.4f), Angles = new(11, 0, 0) };
        camera.Add<Camera>(camera => camera.FieldOfView = 34);
        int sheet = 0;
        foreach (var few in (names.Length > 0 ? names : [.. Role.All.Select(role => role.Who.ToString())]).Chunk(People))
        {
            foreach (string name in few)
            {
                var breed = Breed.Walker;
                // A trade's name ends the test early and leaves the breed at Walker. A name that
                // is neither trade nor breed must be a TypeCharacter, or Enum.Parse throws.
                bool isEnemy = Enum.TryParse<Trade>(name, out var trade) || Enum.TryParse(name, out breed);
                var body = isEnemy ? Catalogue.Template(Bestiary.Key(breed, tier, trade))!.Copy(Vector3.Zero)
                    : Npc.Person(Enum.Parse<TypeCharacter>(name), default);
                if (body.Get<Demeanour>() is { } manner)
                    foreach (var expression in Enum.GetValues<Expression>()) studio.Add(Bust(manner.Role.Who, expression), $"{expression}");
                for (int i = 0; i < 60; i++) World.Advance(0.02f);
                var creature = body.Need<Creature>();
                for (int look = 0; look < (isEnemy ? Bestiary.SpeciesOf(breed, tier, trade).Looks : 1); look++)
                {
                    if (isEnemy) creature.Model = Bestiary.SpeciesOf(breed, tier, trade).Look(look);
                    // The camera stands on the negative Z side, so 180 shows the front and 0 the
                    // back. The first look gets four turns, further looks only these two.
                    foreach (float turn in look == 0 ? (ReadOnlySpan<float>)[180, 135, 90, 0] : [180, 0])
                    {
                        body.Rotation = Euler.Of(turn);
                        for (int i = 0; i < 3; i++) World.Advance(0.02f);
                        studio.Shoot($"{name} {turn}");
                    }
                }
                body.Destroy();
                // One step after Destroy, before the next body is put on the same spot.
                World.Advance(0.02f);
            }
            studio.Save($"artifacts/cast/{sheet++}.jpg", columns: 11);
        }
    }

    /// <summary>Everybody as he is seen when he speaks, side by side.</summary>
    public static void DrawBusts(string[] names)
    {
        using var studio = new Studio(Wide, High);
        Preferences.OpenInMemory();
        World.Begin(seed: 1);
        GameContent.Register();
        foreach (var who in Role.All.Select(role => role.Who).Prepend(TypeCharacter.Hero))
            if (names.Length == 0 || names.Contains($"{who}")) studio.Add(Bust(who, Expression.Own), $"{who}");
        studio.Save("artifacts/cast/busts.jpg", columns: 13);
    }

    /// <summary>
    /// The image is not disposed here, for the callers hand it on to the studio. Expression.Own
    /// stands under the plain picture name, the others under that name with a hyphen and the
    /// expression.
    /// </summary>
    private static SKImage Bust(TypeCharacter who, Expression expression)
    {
        string picture = Speakers.PictureOf(who);
        using var surface = SKSurface.Create(new SKImageInfo(Wide, High));
        surface.Canvas.Clear(new SKColor(0xFF6E7A66));
        surface.Canvas.Scale(Wide / Portrait.Width);
        surface.Canvas.DrawPicture(new Speakers().Load(expression == Expression.Own ? picture : $"{picture}-{expression}"));
        return surface.Snapshot();
    }
}

/*
 * Enters each scene in turn, aims the camera at the hero and shoots one picture, all for a single
 * sheet.
 */
using Tavrel.Content.Places;

namespace Tavrel.Bench;

/// <summary>One sheet with the picture that each place begins with, as the player sees it.</summary>
internal static class Arrivals
{
    public static void Draw(string[] scenes)
    {
        using var studio = new Studio(640, 360);
        // The comparison reads (island is the first) == (word is "east"), so "west" keeps the
        // places where both are false.
        if (scenes is [] or ["east"] or ["west"])
            scenes = [.. Atlas.Places.Where(place => scenes is [] || Atlas.IslandOf(place.Scene) == Islands.First == scenes is ["east"])
                .Select(place => GameManager.Scenes[place.Scene])];
        foreach (string scene in scenes)
        {
            PlaceSheets.Enter(scene);
            Studio.Aim(PlayerMainCharacterController.Instance!.Position);
            studio.LetSmokeRise(seconds: 0.5f);
            studio.Shoot(scene);
        }
        studio.Save("artifacts/places/arrivals.jpg", columns: 4);
    }
}

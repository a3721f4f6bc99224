namespace Tavrel.Content.Hero;

/// <summary>Tells the hero's steps what they fall on. It stands before his sounds, so that it hears of a step first.</summary>
internal sealed class Footfalls : Component
{
    private readonly DataClipSound[] grass = Steps("grass"), sand = Steps("sand"), stone = Steps("stone"), wood = Steps("wood");

    private static DataClipSound[] Steps(string ground) => [HeroTemplate.Sound("step-" + ground)];

    private void OnStepFootTemp() => Object.Need<PlayerAudioController>().soundSteps = World.Find<Terrain>() is { } land ? On(land) : stone;

    private DataClipSound[] On(Terrain land)
    {
        float x = Position.X - land.Position.X;
        float z = Position.Z - land.Position.Z;
        if (!land.Soil.Grows) return stone;
        if (land.Open[x, z] < 0.3f || land.Height(x, z) < Terrain.WaterLevel) return wood; // a floor, or a pier
        return land.Sand(x, z) > 0.5f || land.Bare[x, z] > 0.5f ? sand : grass;
    }
}

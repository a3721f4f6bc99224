namespace Tavrel.Content.Gathering;

/// <summary>What is left of something that was knocked to pieces. It comes in a cloud, and is in nobody's way.</summary>
internal static class Debris
{
    public static SceneObject Of(Model pieces, ParticleStyle chips)
    {
        var root = new SceneObject("Debris");
        root.Add<Prop>(prop => prop.Model = pieces);
        var cloud = new SceneObject("Cloud", root) { LocalPosition = new(0, 0.4f, 0) };
        Burst(chips with { SizeFrom = 0.08f, SizeTo = 0.05f, Spread = 2.6f }, 26);
        Burst(ParticleStyle.Dust with { SizeFrom = 0.16f, SizeTo = 0.45f, Spread = 1 }, 12);
        return root;

        void Burst(ParticleStyle kind, int count) => cloud.Add<ParticleEmitter>(burst =>
        {
            burst.Kind = kind;
            burst.Burst = count;
            burst.Rate = 0;
            burst.Loops = false;
        });
    }
}

/*
 * Fades a set of meshes out, sheds particles from them meanwhile and finally destroys its own
 * object. Dissolve starts the one routine, Crumble, which waits, raises rangeDesolve to 1 frame by
 * frame, hands each value to ApplyRangeDesolve and has Shed emit the flakes that are due. The
 * meshes and timings have to be set before the routine reaches them.
 */
using Tavrel.Game.Hero;

namespace Tavrel.Game.Characters;

/// <summary>Lets a body or a thing crumble away, and removes its object.</summary>
public sealed class DissolveEnemyHelper : Component
{
    private const float FlakesASecond = 26;

    public List<IVisible> visualMeshs = [];

    /// <summary>What rises from it meanwhile.</summary>
    public ParticleStyle? dissolveParticles;
    public float startParticleAfter = 1, timeToDissolve = 4;

    /// <summary>From 0 to 1.</summary>
    public float rangeDesolve { get; private set; }
    public bool isDissolveActive { get; private set; }

    public void Dissolve()
    {
        if (isDissolveActive) return;
        isDissolveActive = true;
        StartRoutine(Crumble());
    }

    public void ApplyRangeDesolve(float value)
    {
        foreach (var mesh in visualMeshs)
        {
            mesh.Fade = value;
            mesh.CastsShadow = false;
        }
    }

    private IEnumerator<Wait> Crumble()
    {
        yield return Wait.Frame;
        yield return Wait.Seconds(startParticleAfter);
        for (int flakes = 0; rangeDesolve < 1;)
        {
            rangeDesolve = MathF.Min(1, rangeDesolve + GameTime.Delta / timeToDissolve);
            ApplyRangeDesolve(rangeDesolve);
            // The count follows the progress and not the frames, so a long frame catches up: 4
            // seconds make 104 flakes. A flake that Shed skips still counts.
            for (; flakes < rangeDesolve * timeToDissolve * FlakesASecond; flakes++) Shed((Bone)(flakes * 7 % Bones.Count));
            yield return Wait.Frame;
        }
        yield return Wait.Seconds(1);
        Object.Destroy();
    }

    private void Shed(Bone bone)
    {
        if (dissolveParticles == null || bone is Bone.Tail or Bone.Lids) return;
        if (CutScene.IsPlaying && !CutScene.Shows(Object)) return; // nobody else's ashes fly before the lens
        foreach (var mesh in visualMeshs)
        {
            // Bodies shed from the bone, unless it is cut off; other things shed from their
            // position.
            if (mesh is not Component { IsActive: true } shown || mesh is Creature maimed && maimed.HasLost(bone)) continue;
            ParticleQueue.Emit(dissolveParticles, mesh is Creature body ? body.Joint(bone) : shown.Position);
        }
    }
}

/*
 * Writes an event on the river bank with two boxes to search while hippos run past. Register puts
 * Runner into the Catalogue under the Hippo key, and the pool that Write sets up asks for its
 * three animals by that key. The pool, its container and the exit hang on an object that exists
 * only while the event is active.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>The hippos are moving house along the south bank of Wet Valley, over what an AGR supply party has dropped there.</summary>
[ContentModule]
internal sealed class RightOfWay() : QuestStory("Event_StompOfHippos")
{
    private const string Hippo = "Quests/RunningHippo";

    public static void Register() => Catalogue.Add(Hippo, Runner);

    protected override void Write()
    {
        TurnsUp(SceneName.LevelJungleMedium, LocationNameKey.RainForests, level: 9);
        Go("Bank", At(24, -18));
        Together(
            () => Search("Rations", Box("Food", Containers.FoodCrate, At(3, -29.6f), (Food_CannedMeat, 4))),
            () => Search("Arms", Box("Case", Containers.WeaponCase, At(-17, -29.6f)).Holding(Weapons_Pistol, (Resources_WeaponParts, 2), Heal_FirstAidKit)));

        Reward(experience: 200, gold: 5);
        FurnishWhileActive(SceneName.LevelJungleMedium, (site, herd) =>
        {
            // The one finish point for the whole herd, 42 to 44 east of the two starts. It has a
            // volume and the Exit tag as well as a position.
            var river = site.Point("Hippos leave", new(19, -24));
            river.Tag = "Exit";
            river.WithVolume(3, 3).SetParent(herd);
            herd.Add<QuestObjectPool>(pool =>
            {
                pool.objectToPool = Hippo;
                pool.objectPoolContainer = herd;
                pool.amountToPool = 3;
                pool.startPoints = site.Points([new(-25, -23), new(-23, -21)]);
                pool.finishPoints = [river];
            });
        });
    }

    /// <summary>The body and gait of a Behemoth, without its temper.</summary>
    private static SceneObject Runner()
    {
        // Model and animations are borrowed from the species, but the body gets a
        // QuestHippoController for its conduct.
        var species = Bestiary.SpeciesOf(Breed.Behemoth, Tier.T1);
        var hippo = new SceneObject("Hippo");
        hippo.Add<Creature>(body => body.Model = species.Model);
        hippo.Add<Animator>(animator => animator.Controller = species.Machine).SetFloat("MovingSpeedMultiplayer", 2);
        hippo.Body(radius: 0.9f);
        hippo.Add<NavAgent>(agent =>
        {
            agent.Radius = 0.5f;
            agent.Speed = 5.5f;
            agent.Acceleration = 20;
        });
        hippo.Add<QuestHippoController>(runner => runner.hippoDamage = 12);
        hippo.Add<FacesItsWay>();
        hippo.Add<ParticleEmitter>(dust => { dust.Kind = ParticleStyle.Dust; dust.Rate = 14; });
        return hippo;
    }

    /// <summary>
    /// Turns the hippo towards the way it really moved since the last frame.
    /// </summary>
    private sealed class FacesItsWay : Component
    {
        private Vector3 before;

        protected override void LateFrame()
        {
            var way = Position - before;
            // Steps shorter than about 0.003 give no clear direction, and those of 2 or more are
            // jumps, such as from the exit back to a start. At speed 5.5 and 60 frames a second a
            // step is 0.09, well inside. Each frame closes 0.3 of the remaining turn, so three
            // leave about a third.
            if (way.LengthSquared() is > 1e-5f and < 4) Object.Rotation = Quaternion.Slerp(Object.Rotation, Euler.Of(Euler.Yaw(way)), 0.3f);
            // Stored even when no turn was made, so a jump is skipped for one frame only. The
            // first frame, measured from zero, is dropped in the same way at these starts.
            before = Position;
        }
    }
}

/*
 * Looks for static state that leaks from one game into the next. ValuesAtTheStart begins a world
 * and reads the static fields; it is called before and after a game that disturbs as much as it
 * can, and the two results must agree. Only value types and strings are compared, so a static
 * collection that keeps its contents is not noticed here.
 */
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Tavrel.Content.Tests.Start;

public sealed class FreshStartTests
{
    /// <summary>What belongs to the process: the stored progress, the date, the log, and numbers that only have to differ from the last.</summary>
    private static readonly string[] ofTheProcess = [nameof(Preferences), nameof(PlayerPrefsExtend), nameof(TrustedClock), nameof(Log), "NavSearch"];

    [Fact]
    public void A_new_game_finds_no_static_value_of_the_one_before()
    {
        var first = ValuesAtTheStart();
        using (var game = new Playthrough("LevelRocksEasy", story: true))
        {
            // From here on each step leaves something behind, such as a held key, a tilted stick,
            // half speed or half a text, and nothing is undone before the game is disposed of.
            InterfaceSystem.Current.Resize(800, 600);
            Controls.Press(Key.W);
            Controls.Tilt("Horizontal", 1);
            Controls.MovePointer(new(300, 200));
            Controls.TurnWheel(3);
            GameTime.Scale = 0.5f;
            game.Wait(3);
            Controls.Press(Key.GamepadA);
            game.Press(Key.Tab);
            Controls.Type("half a");
        }
        var second = ValuesAtTheStart();
        // Lists each field that differs with both values, so a failure names what has to be reset.
        Assert.Empty(first.Where(value => !Equals(value.Value, second[value.Key])).Select(value => $"{value.Key}: {value.Value}, then {second[value.Key]}"));
    }

    private static Dictionary<string, object?> ValuesAtTheStart()
    {
        // Comes before the reading, so the values are those a new game starts with and not those
        // the last one left. The seed is the same both times, so chance makes no difference.
        World.Begin(seed: 1);
        GameContent.Register();
        // The three types stand for their assemblies, which must be different ones: reading one
        // twice would give the same key twice.
        var fields = from type in ((Type[])[typeof(World), typeof(GameManager), typeof(GameContent)]).SelectMany(type => type.Assembly.GetTypes())
                     where !type.ContainsGenericParameters && !type.IsDefined(typeof(CompilerGeneratedAttribute)) && !ofTheProcess.Contains(type.Name)
                     from field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                     where !field.IsLiteral && !field.IsInitOnly && !field.IsDefined(typeof(ThreadStaticAttribute))
                     where (field.FieldType.IsValueType || field.FieldType == typeof(string)) && !field.Name.Contains($"<{nameof(World.Run)}>")
                     select field;
        // The key has no namespace, and ToDictionary throws on a duplicate, so two types of the
        // same name must not share the name of such a field.
        return fields.ToDictionary(static field => $"{field.DeclaringType!.Name}.{field.Name}", static field => field.GetValue(null));
    }
}

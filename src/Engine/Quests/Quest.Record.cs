/*
 * Writes a running quest as JSON and reads it back. ToRecord keeps the line it wrote until
 * MarkChanged drops it, so unchanged quests cost nothing to save again. Restore overwrites only
 * what the line names, and inactive nodes are left out of it, so it needs a fresh copy.
 */
using System.Buffers;
using System.Text;
using System.Text.Json;

namespace Tavrel.Engine.Quests;

/// <summary>The stored form of a running copy: one line of JSON. Nodes and counters are stored by name, so a quest can gain some later.</summary>
public sealed partial class Quest
{
    /// <summary>Null while it is out of date.</summary>
    private string? record;

    /// <summary>
    /// Whatever changes a stored value has to end up here, or ToRecord goes on returning the old
    /// line.
    /// </summary>
    internal void MarkChanged()
    {
        record = null;
        if (List is not null) List.HasChanged = true;
    }

    internal string ToRecord() => record ??= Write();

    /// <exception cref="FormatException">The line doesn't fit this quest.</exception>
    internal void Restore(JsonElement stored, string line)
    {
        // Set directly and not through SetState, so loading runs no quest actions and sends no
        // state message.
        State = Defined((QuestState)stored.GetProperty("state").GetInt32());
        // The presence of "hidden" decides; its value is not read.
        showInHUD = !stored.TryGetProperty("hidden", out _);
        if (stored.TryGetProperty("icon", out var icon)) Icon = icon.GetString();
        foreach (var node in stored.GetProperty("nodes").EnumerateObject())
            if (GetNode(node.Name) is { } known) known.State = Defined((QuestNodeState)node.Value.GetInt32());
        foreach (var counter in stored.GetProperty("counters").EnumerateObject())
            GetCounter(counter.Name)?.Restore(counter.Value[0].GetInt32(), counter.Value[1].GetInt32());
        foreach (var tag in stored.GetProperty("tags").EnumerateObject()) tags[tag.Name] = tag.Value.GetString() ?? "";

        // Unknown nodes were skipped above. An active quest that loses an active node that way is
        // refused, while a finished one can do without it.
        bool lostItsStep = stored.GetProperty("nodes").EnumerateObject()
            .Any(node => node.Value.GetInt32() == (int)QuestNodeState.Active && GetNode(node.Name) == null);
        if (State == QuestState.Active && lostItsStep) throw new FormatException("Its active node is unknown.");
        // Comes last, so that a failed restore doesn't keep the line and no change made above can
        // clear it.
        record = line;
    }

    /// <summary>
    /// A cast from a number to an enum accepts any value, so undefined ones are caught here.
    /// </summary>
    private static T Defined<T>(T state) where T : struct, Enum => Enum.IsDefined(state) ? state : throw new FormatException($"{state} is no state.");

    private string Write()
    {
        var bytes = new ArrayBufferWriter<byte>();
        // The writer holds back text until it is disposed, so this block must end before the bytes
        // are read.
        using (var json = new Utf8JsonWriter(bytes))
        {
            json.WriteStartObject();
            json.WriteString("id", Id);
            json.WriteNumber("state", (int)State);
            if (!showInHUD) json.WriteBoolean("hidden", true);
            // An icon that was taken away is written as null, which Restore reads back as none.
            if (Icon != Source?.Icon) json.WriteString("icon", Icon);

            json.WriteStartObject("nodes");
            foreach (var node in Nodes)
                if (node.State != QuestNodeState.Inactive) json.WriteNumber(node.Id, (int)node.State);
            json.WriteEndObject();

            json.WriteStartObject("counters");
            foreach (var counter in Counters)
            {
                // A counter at 3 of 10 becomes [3,10], the order in which Restore reads it.
                json.WriteStartArray(counter.Name);
                json.WriteNumberValue(counter.Value);
                json.WriteNumberValue(counter.Max);
                json.WriteEndArray();
            }
            json.WriteEndObject();

            json.WriteStartObject("tags");
            foreach (var (name, value) in tags) json.WriteString(name, value);
            json.WriteEndObject();
            json.WriteEndObject();
        }
        return Encoding.UTF8.GetString(bytes.WrittenSpan);
    }
}

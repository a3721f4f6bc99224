/*
 * Keeps saved games in a dictionary in memory that a test can fill or inspect directly; tasks come
 * back already completed, a write replaces the slot's content, and an unknown slot reads as null.
 */
using System.Collections.Concurrent;

namespace Tavrel.Content.Tests.Playing;

internal sealed class SavedGamesInMemory : ISavedGames
{
    public ConcurrentDictionary<string, byte[]> Slots { get; } = [];
    public bool IsSignedIn { get; private set; }
    public bool RefusesSignIn { get; set; }

    public Task<bool> SignIn() => Task.FromResult(IsSignedIn = !RefusesSignIn);

    public Task<IReadOnlyList<string>> List() => Task.FromResult<IReadOnlyList<string>>([.. Slots.Keys]);

    public Task<byte[]?> Read(string slot) => Task.FromResult(Slots.GetValueOrDefault(slot));

    public Task Write(string slot, byte[] content) => Task.FromResult(Slots[slot] = content);
}

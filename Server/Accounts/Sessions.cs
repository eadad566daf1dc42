using System.Net;
using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>Checks requests outside the game's main connection: whether the game is logged in as the given player.</summary>
sealed class Sessions(Store store, OnlinePlayers players, TimeProvider clock)
{
    const string SelectKey = "SELECT json_extract(content, '$.Key') FROM record WHERE player = $1 AND kind = 'Session' AND id = 0";
    const string SelectProfile = "SELECT content FROM record WHERE player = $1 AND kind = 'Profile' AND id = 0";

    readonly GuessLimiter guessLimiter = new(clock);

    /// <exception cref="Refusal">The key isn't from the player's last login.</exception>
    public void Check(HttpRequest request, long player, JsonElement body) =>
        Check(request, player, body.GetProperty("securityKey").GetUInt32());

    /// <exception cref="Refusal">The key isn't from the player's last login.</exception>
    public void Check(HttpRequest request, long player, uint key)
    {
        Check(request.HttpContext.Connection.RemoteIpAddress ?? IPAddress.None, player, key);
        players.SetHost(player, ServerAddress.GetHost(request));
    }

    public void Check(IPAddress address, long player, uint key) =>
        guessLimiter.Check(address, player, () => key != 0 && Find(SelectKey, player) is long sessionKey && sessionKey == key);

    /// <summary>See <see cref="GuessLimiter.Trust"/>.</summary>
    public void Trust(IPAddress address, long player) => guessLimiter.Trust(address, player);

    /// <summary>Null for a player without a team.</summary>
    public (string Name, eCHAR_TYPE Leader)? Find(long player)
    {
        if (HousePlayers.Find(player) is { } house) return (house.Name, house.Golfer);
        return Find(SelectProfile, player) is string content && RecordJson.Read<Profile>(content) is { TeamName: not "" } profile
            ? (profile.TeamName, profile.Leader) : null;
    }

    /// <summary>Whether a player owns a piece of this kind.</summary>
    public bool HasGear(long player, long item) => store.Load(player).All<GEARITEM>().Any(gear => gear.itemId == item);

    object? Find(string query, long player)
    {
        using SqliteConnection database = store.Open();
        using SqliteCommand select = Store.CreateCommand(database, query, player);
        return select.ExecuteScalar();
    }
}

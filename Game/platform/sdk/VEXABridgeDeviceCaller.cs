using System.Text.Json.Nodes;

namespace vexa;

/// <summary>
/// Stands in for the platform on a device that belongs to none: the device itself vouches for its one player. There are no other accounts
/// to link and no notices to show; whatever it can't do it refuses, so that nobody waits.
/// </summary>
public sealed class VEXABridgeDeviceCaller : IVEXABridgeNativeCaller
{
    static readonly ResultAPI Done = new(ResultAPI.ErrorCode.SUCCESS);
    static readonly ResultAPI Refused = new(ResultAPI.ErrorCode.NOT_SUPPORTED, ResultAPI.Code.CommonLibraryMissing);

    public JsonObject callNative(JsonObject call)
    {
        if (call["handler"] is { } handler)
        {
            JsonObject? known = TryAnswer((string?)call["method"]);
            JsonObject answer = known ?? [];
            (answer["class"], answer["method"]) = (call["class"]!.DeepClone(), call["method"]!.DeepClone());
            (answer["handler"], answer["resultAPI"]) = (handler.DeepClone(), (known is null ? Refused : Done).Write());
            AnswerLater(answer.ToJsonString());
        }
        return [];
    }

    static JsonObject? TryAnswer(string? method)
    {
        try
        {
            return Answer(method);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"The player's account on this device: {fault.Message}");
            return null;
        }
    }

    /// <summary>What belongs to the answer of a call; null for one that isn't known here.</summary>
    static JsonObject? Answer(string? method) => method switch
    {
        "setup" => new JsonObject { ["isAutoSignIn"] = true, ["did"] = $"{PlatformAccount.LoadOrCreate().did}" },
        "signIn" or "showSignIn" => new JsonObject { ["playerInfo"] = SignedIn(PlatformAccount.LoadOrCreate()) },
        "getBannerInfo" => new JsonObject
        {
            ["bannerInfoList"] = new JsonArray(Banner("TOUR", "TOUR_MODE"), Banner("FAIR", "CAT_GRACE_MAIN"), Banner("BREAKFAST", "GACHA/SPENDBUFF"), Banner("CADDIES", "CADDIE")),
        },
        "signOut" or "getProfile" or "checkMaintenance" or "checkBlacklist" => [],
        _ => null,
    };

    /// <summary>The game's own banner for one of its menus.</summary>
    static JsonObject Banner(string picture, string menu) => new()
    {
        ["imageUrl"] = picture, ["displayEndDate"] = "12/31/9999",
        ["typeLink"] = "interwork", ["interworkData"] = $$"""{"api":"open/menu/{{menu}}"}""",
    };

    static JsonObject SignedIn(PlatformAccount account) =>
        new() { ["playerId"] = account.playerId, ["playerToken"] = account.playerToken, ["did"] = $"{account.did}" };

    /// <summary>A platform never answers inside the call.</summary>
    static void AnswerLater(string text)
    {
        UpdateCaller.AddUpdateCallback(Once);

        void Once()
        {
            UpdateCaller.RemoveUpdateCallback(Once);
            VEXABridgePlugin.callEngine(text);
        }
    }
}

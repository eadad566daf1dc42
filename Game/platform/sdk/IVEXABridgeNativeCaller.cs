using System.Text.Json.Nodes;

namespace vexa;

/// <summary>The platform's side of the bridge.</summary>
public interface IVEXABridgeNativeCaller
{
    /// <summary>Returns at once what is available; other answers arrive later through <see cref="VEXABridgePlugin.callEngine"/>.</summary>
    JsonObject callNative(JsonObject call);
}

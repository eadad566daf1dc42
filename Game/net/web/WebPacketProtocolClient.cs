using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <summary>A request to the web API, from its queueing until its answer has been handled.</summary>
/// <param name="path">Behind the base address; see <see cref="Path"/>.</param>
public sealed class WebPacketProtocolClient(string path)
{
    /// <summary>Takes an answer.</summary>
    public delegate void DelegateAnsPacket(JsonNode? answer);

    /// <summary>Receives the details of a failure, if there are any.</summary>
    public delegate void DelegateErrPacket(JsonNode? failure);

    /// <summary>Null for the current base address at the time of sending.</summary>
    public string? Server { get; init; }

    public string Url => (Server ?? WebDefine.CUR_URL) + path;

    /// <summary>The content of a POST request; null for a GET request.</summary>
    public JsonNode? postJsonData { get; init; }

    /// <summary>Receives the answer's text before the other callbacks.</summary>
    public Action<string>? OnAnswerText { get; init; }

    /// <summary>Receives the failure's text instead of a message to the player.</summary>
    public Action<string>? OnFailureText { get; init; }

    public DelegateAnsPacket? onAnsCallback { get; init; }

    public DelegateErrPacket? onErrCallback { get; init; }

    /// <summary>Tells the player of a failure.</summary>
    public bool bShowErrWnd { get; init; } = true;

    /// <summary>Whether the requests behind this one are still sent if it fails.</summary>
    public bool bErrSkip { get; init; }

    /// <summary>Whether nobody waits for the answer, so that no wait box is needed.</summary>
    public bool bUIloadingHide { get; init; }

    /// <summary>Joins the parts of a path. No value can add a part or a query; an empty last one ends the path with a slash.</summary>
    public static string Path(params ReadOnlySpan<object> parts)
    {
        var path = new System.Text.StringBuilder();
        foreach (object part in parts)
        {
            if (path.Length > 0) path.Append('/');
            path.Append(Uri.EscapeDataString($"{part}"));
        }
        return path.ToString();
    }
}

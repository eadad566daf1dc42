using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <summary>A request to the web API, from its queueing until its answer has been handled.</summary>
/// <param name="path">Behind the base address; see <see cref="Path"/>.</param>
public sealed class WebPacketProtocolClient(string path)
{
    /// <summary>Takes an answer.</summary>
    public delegate void DelegateAnsPacket(JsonNode? answer);

    /// <summary>Takes what is known of a failure.</summary>
    public delegate void DelegateErrPacket(JsonNode? failure);

    /// <summary>Null for the one that holds when it is sent.</summary>
    public string? Server { get; init; }

    public string Url => (Server ?? WebDefine.CUR_URL) + path;

    /// <summary>Sent along if there is any; a request without it only asks.</summary>
    public JsonNode? postJsonData { get; init; }

    /// <summary>Takes the answer's text before anybody else.</summary>
    public Action<string>? Answered { get; init; }

    /// <summary>Takes the failure's text in place of the message that players would see.</summary>
    public Action<string>? Failed { get; init; }

    public DelegateAnsPacket? onAnsCallback { get; init; }

    public DelegateErrPacket? onErrCallback { get; init; }

    /// <summary>Tells the player of a failure.</summary>
    public bool bShowErrWnd { get; init; } = true;

    /// <summary>A failure leaves the requests behind this one alone.</summary>
    public bool bErrSkip { get; init; }

    /// <summary>Nobody waits for the answer.</summary>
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

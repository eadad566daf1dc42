using System.Text.Json;

namespace Plumefrolic.Server;

/// <summary>Answers posted requests. An error is an object with its code and the key of its text.</summary>
static class WebAnswer
{
    /// <summary>
    /// Longer than games wait for an answer. Without a limit, clients that never complete their requests could fill the memory.
    /// </summary>
    static readonly TimeSpan MaxUploadDuration = TimeSpan.FromSeconds(30);

    public static string Refuse(eNETWORK_ERROR_MSG reason) =>
        RecordJson.Write(new { errCode = (int)reason, errString = reason.ToString() });

    /// <summary>Returns the answer, or the error if the posted object is invalid.</summary>
    public static async Task<string> To(HttpRequest request, Func<JsonElement, Task<string>> answer)
    {
        using var timeout = new CancellationTokenSource(MaxUploadDuration);
        try
        {
            return await answer(await JsonSerializer.DeserializeAsync<JsonElement>(request.BodyReader, cancellationToken: timeout.Token));
        }
        catch (OperationCanceledException) when (timeout.IsCancellationRequested)
        {
            request.HttpContext.Abort();
            return "";
        }
        catch (Refusal refusal)
        {
            return Refuse(refusal.Reason);
        }
        catch (JsonException)
        {
            return Refuse(eNETWORK_ERROR_MSG.NERR_JSON_ERROR);
        }
        catch (KeyNotFoundException)
        {
            return Refuse(eNETWORK_ERROR_MSG.NERR_PARAM_KEY_ERROR);
        }
        catch (Exception exception) when (exception is InvalidOperationException or FormatException or OverflowException
            or ArgumentOutOfRangeException)
        {
            return Refuse(eNETWORK_ERROR_MSG.NERR_PARAM_TYPE_ERROR);
        }
    }

    public static Task<string> To(HttpRequest request, Func<JsonElement, string> answer) =>
        To(request, body => Task.FromResult(answer(body)));
}

using System.Text.Json;

namespace Plumefrolic.Server;

/// <summary>Answers posted requests. An error is an object with its code and the key of its text.</summary>
static class WebAnswer
{
    public static string Refuse(eNETWORK_ERROR_MSG reason) =>
        RecordJson.Write(new { errCode = (int)reason, errString = reason.ToString() });

    /// <summary>Returns the answer, or the error if the posted object is invalid.</summary>
    public static async Task<string> To(HttpRequest request, Func<JsonElement, Task<string>> answer)
    {
        try
        {
            return await answer(await JsonSerializer.DeserializeAsync<JsonElement>(request.BodyReader));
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

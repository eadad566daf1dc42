using System.Globalization;
using System.IO.Compression;
using System.Text.Json;

namespace Plumefrolic.Server;

/// <summary>The recorded hole of a game. The server only reads enough to check that others can play against it.</summary>
sealed record PlayedHole(int Hole, int Score, int Cup, int DrivePower, string Content)
{
    const int MaxContentLength = 50_000;

    /// <summary>The maximum decompressed size, because small data could expand to any size.</summary>
    const int MaxBytes = 1_000_000;

    const int BestScore = -4;
    const int WorstScore = 2;
    const int PlayOffScore = 100;
    const int CupCount = 6;
    const int MaxDrive = 600;
    const int MaxStrokes = 12;

    static readonly HashSet<int> Holes = [.. TableRow.Read("COURSE_TABLE").Select(static hole => hole.Int("ID"))];

    /// <exception cref="Refusal">The hole can't have been played like this.</exception>
    public static PlayedHole Read(JsonElement body)
    {
        var hole = new PlayedHole(ReadNumber(body, "holeId"), ReadNumber(body, "score"), ReadNumber(body, "holeCupIDX"),
            body.GetProperty("powerStat").GetInt32(),
            body.GetProperty("playData").GetString() ?? "");
        bool isValid = Holes.Contains(hole.Hole) && hole.Score is >= BestScore and <= WorstScore or PlayOffScore
            && hole.Cup is >= 1 and <= CupCount
            && hole.DrivePower is >= 0 and <= MaxDrive && hole.Content.Length is > 0 and <= MaxContentLength
                && hole.IsRecordingOfHole(Decompress(hole.Content));
        return isValid ? hole : throw new Refusal(eNETWORK_ERROR_MSG.NERR_PARAM_VALUE_ERROR);
    }

    /// <summary>These numbers are uploaded as strings.</summary>
    static int ReadNumber(JsonElement body, string name) =>
        int.Parse(body.GetProperty(name).GetString() ?? "", CultureInfo.InvariantCulture);

    static byte[] Decompress(string content)
    {
        try
        {
            using var zip = new GZipStream(new MemoryStream(Convert.FromBase64String(content)), CompressionMode.Decompress);
            byte[] data = new byte[MaxBytes];
            int length = zip.ReadAtLeast(data, MaxBytes, throwOnEndOfStream: false);
            return length < MaxBytes ? data[..length] : [];
        }
        catch (InvalidDataException)
        {
            return [];
        }
    }

    bool IsRecordingOfHole(byte[] recording)
    {
        if (recording.Length == 0) return false;
        using JsonDocument document = JsonDocument.Parse(recording);
        return document.RootElement.GetProperty("HoleId").GetInt32() == Hole
            && document.RootElement.GetProperty("ShotTimelineList").GetArrayLength() is >= 1 and <= MaxStrokes;
    }
}

using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Plumefrolic;

/// <summary>
/// The record of a photo in the album. Its checksum, which includes the player, keeps out other players' photos and faked scores.
/// </summary>
public sealed partial record PhotoData
{
    const string DateFormat = "M/d/yyyy h:mm:ss tt";

    public ePHOTO_TYPE type { get; init; } = ePHOTO_TYPE.COUNT;

    /// <summary>A text key.</summary>
    public string course { get; init; } = "";

    public byte hole { get; init; }

    public byte tee { get; init; }

    /// <summary>The name of the mode in which it was taken.</summary>
    public string mode { get; init; } = "";

    public DateTime date { get; init; }

    public eSCORE holeScore { get; init; } = eSCORE.SCORE_NONE;

    public bool isChipIn { get; init; }

    public eMATCH_GRADE matchGrade { get; init; }

    public int matchGradeLevel { get; init; }

    public string checkSum { get; private init; } = "";

    /// <summary>Whether the player hasn't looked at it yet.</summary>
    public bool isNew { get; set; }

    /// <summary>Whether it is kept when old photos are deleted.</summary>
    public bool isFavourite { get; set; }

    /// <exception cref="InvalidDataException">The text isn't a photo's record.</exception>
    public static PhotoData Read(string text)
    {
        try
        {
            if (JsonNode.Parse(text) is not JsonObject { Count: > 0 } json) throw new InvalidDataException("It is empty.");
            var photoType = (ePHOTO_TYPE)GetValue<int>(json, "photoType");
            return new PhotoData
            {
                type = photoType,
                course = GetValue<string>(json, "courseName"),
                hole = GetValue<byte>(json, "holeNumber"),
                tee = GetValue<byte>(json, "teeNumber"),
                mode = GetValue<string>(json, "modeType"),
                date = DateTime.ParseExact(GetValue<string>(json, "dateTaken"), DateFormat, CultureInfo.InvariantCulture),
                holeScore = photoType == ePHOTO_TYPE.SCORE ? (eSCORE)GetValue<int>(json, "score") : eSCORE.SCORE_NONE,
                isChipIn = photoType == ePHOTO_TYPE.SCORE && json["chipIn"]?.GetValue<int>() is not (null or 0),
                matchGrade = photoType == ePHOTO_TYPE.GRADEUP ? (eMATCH_GRADE)GetValue<byte>(json, "grade") : default,
                matchGradeLevel = photoType == ePHOTO_TYPE.GRADEUP ? GetValue<int>(json, "level") : 0,
                checkSum = json["checkSum"]?.GetValue<string>() ?? "",
                isNew = GetValue<bool>(json, "newTicker"),
                isFavourite = GetValue<bool>(json, "favourite"),
            };
        }
        catch (Exception exception) when (exception is System.Text.Json.JsonException or InvalidOperationException or FormatException)
        {
            throw new InvalidDataException(exception.Message, exception);
        }
    }

    static T GetValue<T>(JsonObject json, string key) =>
        json[key] is { } value ? value.GetValue<T>() : throw new InvalidDataException($"It has no {key}.");

    public JsonObject ToJSON()
    {
        var json = new JsonObject
        {
            ["photoType"] = (int)type, ["courseName"] = course, ["holeNumber"] = hole, ["teeNumber"] = tee, ["modeType"] = mode,
            ["dateTaken"] = date.ToString(DateFormat, CultureInfo.InvariantCulture),
        };
        if (type == ePHOTO_TYPE.SCORE) (json["score"], json["chipIn"]) = ((int)holeScore, isChipIn ? 1 : 0);
        if (type == ePHOTO_TYPE.GRADEUP) (json["grade"], json["level"]) = ((int)matchGrade, matchGradeLevel);
        if (type < ePHOTO_TYPE.COUNT) json["checkSum"] = checkSum.Length > 0 ? checkSum : CalculateChecksum();
        (json["newTicker"], json["favourite"]) = (isNew, isFavourite);
        return json;
    }

    public bool HashIsValid() => checkSum.Equals(type < ePHOTO_TYPE.COUNT ? CalculateChecksum() : "", StringComparison.OrdinalIgnoreCase);

    string CalculateChecksum()
    {
        if (course.Length == 0 || mode.Length == 0) return "";
        byte courseNumber = byte.TryParse(CourseNumberPattern().Match(course).Value, out byte parsedNumber) ? parsedNumber : (byte)0;
        string checkedText = string.Create(CultureInfo.InvariantCulture,
            $"{(int)type}{courseNumber}{hole}{tee}{mode.Length}{date.Year:0000}{date.Day}{date.Month}{Login.playerID}");
        checkedText += type switch
        {
            ePHOTO_TYPE.SCORE => $"{(int)holeScore}{(isChipIn ? 1 : 0)}",
            ePHOTO_TYPE.GRADEUP => $"{(int)matchGrade}{matchGradeLevel}",
            _ => "",
        };
        return Convert.ToHexStringLower(SHA256.HashData(Encoding.ASCII.GetBytes(checkedText)));
    }

    [GeneratedRegex("(?<=_C).+?(?=_)")]
    private static partial Regex CourseNumberPattern();
}

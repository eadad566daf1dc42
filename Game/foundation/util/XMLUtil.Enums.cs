namespace pv;

/// <content>Enumerations by the exact names of their members.</content>
public static partial class XMLUtil
{
    /// <summary>Leaves the value as it is if there is no such member.</summary>
    public static bool StringToEnum<T>(string? strName, ref T eValue) where T : struct, Enum
    {
        if (strName is null || !EnumNames.Of(typeof(T)).TryGetValue(strName, out object? member)) return false;
        eValue = (T)member;
        return true;
    }

    public static T StringToEnum<T>(string? strName, T d) where T : struct, Enum
    {
        StringToEnum(strName, ref d);
        return d;
    }

    public static List<T> StringToEnums<T>(string strName) where T : struct, Enum => StringToEnums<T>(strName, ' ', ',');

    /// <summary>
    /// The members that a list names. "!A" stands for all but A, and nothing at all for every member. Names that there are not are left
    /// out.
    /// </summary>
    public static List<T> StringToEnums<T>(string strName, params char[] split) where T : struct, Enum
    {
        IReadOnlyDictionary<string, object> members = EnumNames.Of(typeof(T));
        string[] parts = strName.Split(split);
        List<string> names = [.. parts.Where(part => !part.StartsWith('!'))];
        HashSet<string> excluded = [.. parts.Where(part => part.StartsWith('!')).Select(part => part[1..])];
        if (excluded.Count > 0 || names is [""])
            names.AddRange(members.Keys.Where(name => !excluded.Contains(name) && !names.Contains(name)));
        return [.. names.Where(members.ContainsKey).Select(name => (T)members[name])];
    }

    /// <summary>The name of a member without the part of it that its kind has in common; null if there is no such member.</summary>
    public static string? EnumToString<T>(T value, string strFilter = "") where T : struct, Enum
    {
        string? name = Enum.GetName(value);
        return strFilter == "" ? name : name?.Replace(strFilter, "");
    }
}

namespace pv;

/// <content>Reads and writes enums by the exact names of their members.</content>
public static partial class XMLUtil
{
    /// <summary>Leaves the value as it is if there is no such member.</summary>
    public static bool StringToEnum<T>(string? strName, ref T eValue) where T : struct, Enum
    {
        if (strName is null || !EnumNames.GetMembers(typeof(T)).TryGetValue(strName, out object? member)) return false;
        eValue = (T)member;
        return true;
    }

    public static T StringToEnum<T>(string? strName, T d) where T : struct, Enum
    {
        StringToEnum(strName, ref d);
        return d;
    }

    public static List<T> StringToEnums<T>(string strName) where T : struct, Enum => StringToEnums<T>(strName, ' ', ',');

    /// <summary>The members in a list of names. "!A" means all except A, and an empty text means all. Unknown names are ignored.</summary>
    public static List<T> StringToEnums<T>(string strName, params char[] split) where T : struct, Enum
    {
        IReadOnlyDictionary<string, object> members = EnumNames.GetMembers(typeof(T));
        string[] parts = strName.Split(split);
        List<string> names = [.. parts.Where(part => !part.StartsWith('!'))];
        HashSet<string> excluded = [.. parts.Where(part => part.StartsWith('!')).Select(part => part[1..])];
        if (excluded.Count > 0 || names is [""])
            names.AddRange(members.Keys.Where(name => !excluded.Contains(name) && !names.Contains(name)));
        return [.. names.Where(members.ContainsKey).Select(name => (T)members[name])];
    }

    /// <summary>The member's name without the given part, such as a common prefix; null if there is no such member.</summary>
    public static string? EnumToString<T>(T value, string strFilter = "") where T : struct, Enum
    {
        string? name = Enum.GetName(value);
        return strFilter == "" ? name : name?.Replace(strFilter, "");
    }
}

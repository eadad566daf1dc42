using System.Numerics;
using System.Xml;

namespace Plumefrolic;

/// <content>Reads the same tables as XML, so that an author can see a scene before it is packed.</content>
public sealed partial class CinematicManager
{
    /// <param name="table">The path of its rows, such as "/db/CINEMATIC_TABLE".</param>
    public bool ParseCinematicTable(XMLDoc file, string table)
    {
        cutDataDic.Clear();
        foreach (XmlElement row in file.SelectNodes(table))
            Add(cutDataDic, new CinematicCutData
            {
                id = ReadInt(row, "ID"), chapter = ReadInt(row, "CHAPTER"), scene = ReadInt(row, "SCENE"), cut = ReadInt(row, "CUT"),
                shotDataID = ReadInt(row, "SHOT_DATA"), time = ReadFloat(row, "TIME"),
                cameraPrefab = row.GetAttribute("CAMERA"), childPrefab = row.GetAttribute("CHILD"),
                textTableId = row.GetAttribute("TEXT"), effectPrefab = row.GetAttribute("EFFECT"),
                type = ReadEnum(row, "TYPE", eCinemaCutType.NULL),
                animation = ReadEnum(row, "ANIMATION", PLAYERANIMATION.PA_DRIVER_STAND_IDLE),
                startScreenEffect = ReadEnum(row, "STARTEFFECT", SCREENEFFECTTYPE.NONE),
                endScreenEffect = ReadEnum(row, "ENDEFFECT", SCREENEFFECTTYPE.NONE),
            }, static cut => cut.id);
        return true;
    }

    /// <summary>Adds the shots to the known ones.</summary>
    /// <exception cref="FormatException">A position isn't three numbers in parentheses.</exception>
    public bool ParseCinematicShotDataTable(XMLDoc file, string table)
    {
        foreach (XmlElement row in file.SelectNodes(table))
            Add(shotDataDic, new CinemaShotData
            {
                id = ReadInt(row, "ID"), position = ReadPoint(row, "POSITION"), target = ReadPoint(row, "TARGET"),
                shotSpeed = ReadFloat(row, "SHOT_SPEED"), angleY = ReadFloat(row, "ANGLE_Y"), angleXZ = ReadFloat(row, "ANGLE_XZ"),
                topSpin = ReadFloat(row, "TOP_SPIN"), sideSpin = ReadFloat(row, "SIDE_SPIN"), skipTime = ReadFloat(row, "SKIP_TIME"),
                swingSpeed = ReadFloat(row, "SWING_SPEED"), replaySpeed = ReadFloat(row, "REPLAY_SPEED"),
                impactZone = ReadEnum(row, "IMPACTZONE", eIMPACT_ZONE.NORMAL),
                shotInfo = row.GetAttribute("SHOT_CAMERA"), shotEffect = row.GetAttribute("SHOT_EFFECT"),
                gameShot = XMLUtil.ParseBool(row.GetAttribute("GAME_SHOT")),
                noAnimation = XMLUtil.ParseBool(row.GetAttribute("NO_ANIMATION")),
            }, static shot => shot.id);
        return true;
    }

    /// <summary>Adds a row, unless there is already one with its number.</summary>
    static void Add<T>(List<T> rows, T row, Func<T, int> getNumber)
    {
        if (!rows.Exists(other => getNumber(other) == getNumber(row))) rows.Add(row);
    }

    static int ReadInt(XmlElement row, string column) => XMLUtil.TryParse<int>(row.GetAttribute(column));

    static float ReadFloat(XmlElement row, string column) => XMLUtil.TryParse<float>(row.GetAttribute(column));

    /// <param name="nullValue">The value for "NULL". Any other unknown name becomes the first member.</param>
    static T ReadEnum<T>(XmlElement row, string column, T nullValue) where T : struct, Enum =>
        row.GetAttribute(column) is var name && name.Contains("NULL", StringComparison.Ordinal) ? nullValue
            : XMLUtil.StringToEnum<T>(name, default);

    static Vector3 ReadPoint(XmlElement row, string column) => XMLUtil.ParseVector3(row.GetAttribute(column), out Vector3 point) ? point
        : throw new FormatException($"{row.Name} {row.GetAttribute("ID")}: {column} isn't a position.");
}

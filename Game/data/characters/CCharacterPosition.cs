/*
 * Looks up where a menu places golfers and caddies, and how they are turned. Parse splits one
 * table into two dictionaries: rows without a golfer describe the caddie of a menu, and the others
 * belong to a pair of golfer and menu. Each getter finds its row, picks one of the four number
 * arrays and converts it with ToVector. A missing row or an incomplete cell gives a zero vector,
 * so callers get a usable value and no null.
 */
using System.Numerics;

namespace Plumefrolic;

/// <summary>Where each menu puts golfers and caddies: the player's own, and those of another player.</summary>
public sealed class CCharacterPosition : Singleton<CCharacterPosition>
{
    readonly Dictionary<(eCHAR_TYPE, eMENU_MODE), CharacterPosition> m_dicCharacterPosition = [];
    /// <summary>
    /// Keyed by menu alone, so all caddies share one place in a menu.
    /// </summary>
    readonly Dictionary<eMENU_MODE, CharacterPosition> m_dicCaddiePosition = [];

    public void Parse()
    {
        m_dicCharacterPosition.Clear();
        m_dicCaddiePosition.Clear();
        // The golfer type NONE marks a caddie row. For a repeated key, the first row is kept.
        foreach (CharacterPosition row in BinaryParser.StartLoadData<CharacterPosition>("CHARACTER_POSITION_TABLE_data"))
            if (row.charType == eCHAR_TYPE.NONE) m_dicCaddiePosition.TryAdd(row.menuType, row);
            else m_dicCharacterPosition.TryAdd((row.charType, row.menuType), row);
    }

    /// <summary>
    /// Null if the golfer has no row for the menu; the getters pass that on to ToVector.
    /// </summary>
    CharacterPosition? FindGolferPosition(eCHAR_TYPE type, eMENU_MODE menu) => m_dicCharacterPosition.GetValueOrDefault((type, menu));

    public Vector3 GetPosition(eCHAR_TYPE type, eMENU_MODE menu) => ToVector(FindGolferPosition(type, menu)?.position);

    /// <summary>
    /// The three numbers are Euler angles, which Turn.FromEuler makes into a quaternion.
    /// </summary>
    public Quaternion GetRotation(eCHAR_TYPE type, eMENU_MODE menu) => Turn.FromEuler(ToVector(FindGolferPosition(type, menu)?.rotation));

    /// <summary>
    /// Comes from the same row as the player's own position, but from the ENEMY columns.
    /// </summary>
    public Vector3 GetOtherPlayerPosition(eCHAR_TYPE type, eMENU_MODE menu) =>
        ToVector(FindGolferPosition(type, menu)?.otherPlayerPosition);

    public Quaternion GetOtherPlayerRotation(eCHAR_TYPE type, eMENU_MODE menu) =>
        Turn.FromEuler(ToVector(FindGolferPosition(type, menu)?.otherPlayerRotation));

    CharacterPosition? FindCaddiePosition(eMENU_MODE menu) => m_dicCaddiePosition.GetValueOrDefault(menu);

    public Vector3 GetCaddiePosition(eMENU_MODE menu) => ToVector(FindCaddiePosition(menu)?.position);

    public Quaternion GetCaddieRotation(eMENU_MODE menu) => Turn.FromEuler(ToVector(FindCaddiePosition(menu)?.rotation));

    public Vector3 GetOtherPlayerCaddiePosition(eMENU_MODE menu) => ToVector(FindCaddiePosition(menu)?.otherPlayerPosition);

    public Quaternion GetOtherPlayerCaddieRotation(eMENU_MODE menu) =>
        Turn.FromEuler(ToVector(FindCaddiePosition(menu)?.otherPlayerRotation));

    /// <summary>A cell that was left empty holds a single 0.</summary>
    static Vector3 ToVector(float[]? numbers) => numbers is [var x, var y, var z, ..] ? new Vector3(x, y, z) : Vector3.Zero;
}

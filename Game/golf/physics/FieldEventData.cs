/*
 * Loads three tables in `OnInstance` and indexes their rows by scene name, id and game mode. The
 * getters just look up these dictionaries and return null for a key without a row, so callers must
 * handle a scene, box or mode that has no data.
 */
namespace Q4;

/// <summary>The tables for the boxes on the course.</summary>
public sealed class FieldEventData : Singleton<FieldEventData>
{
    readonly Dictionary<string, FieldEventPositionCount> m_sFieldEventPositionCountDic = [];
    readonly Dictionary<int, FieldEventType> m_sFieldEventTypeDic = [];
    readonly Dictionary<SETITEM_GAMEMODE, FieldItem> m_sFieldItemDic = [];

    protected override void OnInstance()
    {
        foreach (FieldEventPositionCount row in BinaryParser.StartLoadData<FieldEventPositionCount>("FIELDEVENT_POS_data", autoArray: true))
            m_sFieldEventPositionCountDic.TryAdd(row.scene, row);
        // `TryAdd` keeps the first row of a duplicate id. Skill names are parsed for kept rows
        // alone, so `skilllist` is filled before the row can be looked up.
        foreach (FieldEventType row in BinaryParser.StartLoadData<FieldEventType>("FIELDEVENT_TABLE_data", autoArray: true))
            if (m_sFieldEventTypeDic.TryAdd(row.id, row)) row.ParseSkills();
        foreach (FieldItem row in BinaryParser.StartLoadData<FieldItem>("FIELD_ITEM_TABLE_data", autoArray: true))
            m_sFieldItemDic.TryAdd(row.mode, row);
    }

    public FieldEventPositionCount? GetFieldEventPositionCount(string scenename) =>
        m_sFieldEventPositionCountDic.GetValueOrDefault(scenename);

    public FieldEventType? GetFieldEventType(int id) => m_sFieldEventTypeDic.GetValueOrDefault(id);

    public FieldItem? GetFieldItemData(SETITEM_GAMEMODE mode) => m_sFieldItemDic.GetValueOrDefault(mode);
}

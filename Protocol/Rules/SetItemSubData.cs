namespace NetMessage;

/// <summary>A worn piece: its own set, and a second one for which it can count. 0 means none.</summary>
public readonly record struct SetItemSubData(int mainSetGroupId, int subSetGroupId);

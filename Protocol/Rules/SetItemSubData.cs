namespace NetMessage;

/// <summary>A worn piece: the set that it belongs to, and the one that it may also count for. 0 is none.</summary>
public readonly record struct SetItemSubData(int mainSetGroupId, int subSetGroupId);

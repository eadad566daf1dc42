namespace vexa;

/// <summary>What the player is told before the device asks for permissions.</summary>
public sealed record PermissionViewData
{
    public string contents { get; init; } = "";

    public IReadOnlyList<PermissionViewUnitData> permissions { get; init; } = [];

    public IReadOnlyList<PermissionViewUnitData> commons { get; init; } = [];
}

public sealed record PermissionViewUnitData
{
    public string title { get; init; } = "";

    public string contents { get; init; } = "";

    public string nativePermissionName { get; init; } = "";

    public PermissionViewPermissionCategory permissionCategory { get; init; } = PermissionViewPermissionCategory.Other;
}

public enum PermissionViewPermissionCategory
{
    Camera = 1,
    Contacts = 2,
    Location = 3,
    Microphone = 4,
    Phone = 5,
    Photo = 6,
    Push = 7,
    Storage = 8,
    Common = 9,
    IDFA = 10,
    Other = 99999,
}

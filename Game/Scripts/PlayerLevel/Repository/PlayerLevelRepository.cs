namespace NSCopperKettle.Repository;

using NSCopperKettle.Model;

public sealed class PlayerLevelRepository : JsonRepository<PlayerLevelRepository, PlayerLevel>
{
    protected override string JsonFile() => "PlayerLevel/PlayerLevel.json";

    public PlayerLevel? GetLevel(long experience) => RepositoryData.LastOrDefault(row => row.NeededToLevel <= experience);
}

public sealed class PlayerLevelSystemRepository : JsonRepository<PlayerLevelSystemRepository, PlayerLevelSystem>
{
    protected override string JsonFile() => "PlayerLevel/PlayerLevelSystem.json";

    public PlayerLevelSystem PlayerLevelSystem => GetFirst()!;
}

namespace Backend;

/// <summary>Deals a player's quests, counts their progress and moves him along the contract.</summary>
public sealed class QuestBook(Player player, CatalogsAllResponse all, DateTime now)
{
    /// <summary>The contract's position that the player stands on; the first if the catalog has lost his.</summary>
    public ContractProgress ContractPosition =>
        all.ContractProgresses.GetValueOrDefault(player.Contract.ContractProgressId)
        ?? all.ContractProgresses.Values.First();

    public UserQuest? Row(short questId) => player.Quests.Find(row => row.QuestId == questId);

    /// <summary>The first quest of each main chain, and once a day the daily ones.</summary>
    public void DealDue()
    {
        foreach (Quest quest in all.Quests.Values.Where(BeginsChain))
            if (Row(quest.Id) == null)
                Start(quest);
        if (player.DailyQuestsDealtOn < now.Date)
            DealDaily();
    }

    private bool BeginsChain(Quest quest) =>
        quest.Type == QuestType.Main && !all.Quests.Values.Any(other => other.NextQuestId == quest.Id);

    /// <summary>
    /// Replaces the daily quests, by others where the block has enough. A finished one stays until its reward is
    /// taken; the rest go to sleep, because the game never removes a row.
    /// </summary>
    public void DealDaily()
    {
        player.DailyQuestsDealtOn = now.Date;
        Quest[] free =
        [
            .. all.Quests.Values.Where(quest =>
                quest.Type == QuestType.Daily && Row(quest.Id)?.State != QuestState.Finish
            ),
        ];
        DiceOfTheDay().Shuffle(free);
        List<Quest> dealt =
        [
            .. free.Where(FitsLevel)
                .OrderBy(quest => Row(quest.Id) is { State: not QuestState.Sleep })
                .GroupBy(quest => quest.QuestBlockId)
                .SelectMany(block => block.Take(all.QuestBlocks[block.Key].MaxSlots)),
        ];
        foreach (Quest quest in free)
            Row(quest.Id)?.State = QuestState.Sleep;
        dealt.ForEach(Start);
    }

    /// <summary>The player and the day decide the deal, so that it can be repeated.</summary>
    private Random DiceOfTheDay() => new((int)(player.Id * 100_003 + DateOnly.FromDateTime(now).DayNumber));

    private bool FitsLevel(Quest quest) =>
        player.Profile.Level >= quest.MinEnableLevel && player.Profile.Level <= quest.MaxEnableLevel;

    /// <summary>Starts a quest from nothing, also one that the player has or had.</summary>
    public void Start(Quest quest)
    {
        player.Quests.RemoveAll(row => row.QuestId == quest.Id);
        player.Quests.Add(new() { QuestId = quest.Id, StartTime = now.Date });
    }

    public void Count(ComplexBattleResult result, int cash)
    {
        var battle = new QuestTargets.Battle(result, cash, all);
        foreach (var (row, quest) in Running())
            if (QuestTargets.Counted.TryGetValue(quest.TargetType, out var count))
                Reach(row, quest, count(battle) + (quest.IsSingleMatch ? 0 : row.Progress));
    }

    /// <summary>Brings the quests about levels and possessions up to date.</summary>
    public void Measure()
    {
        foreach (var (row, quest) in Running())
            if (QuestTargets.Measured.TryGetValue(quest.TargetType, out var measure))
                Reach(row, quest, measure(player, all));
    }

    /// <summary>Finishes a running quest that only the game can witness; does nothing for any other.</summary>
    public void FinishSimple(short questId)
    {
        foreach (var (row, quest) in Running())
            if (quest.Id == questId && quest.TargetType == QuestTargetType.Simple)
                Reach(row, quest, quest.Target);
    }

    private IEnumerable<(UserQuest Row, Quest Quest)> Running() =>
        player
            .Quests.Where(row => row.State == QuestState.Start && all.Quests.ContainsKey(row.QuestId))
            .Select(row => (row, all.Quests[row.QuestId]));

    private void Reach(UserQuest row, Quest quest, int progress)
    {
        row.Progress = Math.Min(Math.Max(row.Progress, progress), quest.Target);
        if (row.Progress < quest.Target)
            return;
        row.State = QuestState.Finish;
        row.FinishTime = now;
        if (quest.Type != QuestType.Daily)
            return;
        player.ContractSteps++;
        SpendContractSteps();
    }

    /// <summary>Moves on from a position whose prize was taken, as far as the waiting steps reach.</summary>
    public void LeaveContractPosition()
    {
        MoveToNextPosition();
        SpendContractSteps();
    }

    /// <summary>A step makes a prize ready, or passes a position without one. Steps wait while a prize is ready.</summary>
    private void SpendContractSteps()
    {
        while (player.ContractSteps > 0 && player.Contract.State != ContractState.WaitForTap)
        {
            player.ContractSteps--;
            if (ContractPosition.RewardId == null)
                MoveToNextPosition();
            else
                player.Contract.State = ContractState.WaitForTap;
        }
    }

    private void MoveToNextPosition()
    {
        int next = ContractPosition.Number % all.ContractProgresses.Count + 1;
        player.Contract.ContractProgressId = all.ContractProgresses.Values.First(row => row.Number == next).Id;
        player.Contract.State = ContractState.WaitQuest;
    }
}

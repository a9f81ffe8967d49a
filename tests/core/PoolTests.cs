/*
 * Exercises the two object pools, GameObjectPool and ObjectPooler, against small prefabs written
 * to content of the test's own. Pool writes the effect prefabs and a pool with the given list,
 * then instantiates it; the static pool methods hand out copies after that. Time passes only
 * through Loop.Run, so the lengths of the runs decide which copies have gone back. xUnit creates
 * the class anew for each test and disposes it afterwards, which also disposes the content.
 */
using Xunit;

public sealed class PoolTests : IDisposable
{
    private readonly OwnContent _content = new();

    public void Dispose() => _content.Dispose();

    private Node Pool(string prefabs)
    {
        foreach (string name in (string[])["Flash", "Marker"])
            _content.Write($"Effects/{name}", "<Object/>");
        _content.Write(
            "Pool",
            $"<Object><GameObjectPool><_poolablePrefabs>{prefabs}</_poolablePrefabs></GameObjectPool></Object>"
        );
        return Content.Load<Template>("Pool")!.Instantiate();
    }

    [Fact]
    public void ACopyFallsAsleepWhenItsTimeIsOver()
    {
        // PrewarmCount makes two sleeping children at once, and TimeToLive holds for copies taken
        // without a time of their own.
        Node pool = Pool("""<Item PrefabName="Effects/Flash" TimeToLive="1.5" PrewarmCount="2"/>""");
        Assert.Equal((2, false), (pool.Children.Count, pool.Children[0].Active));
        Node flash = GameObjectPool.GetObjectFromPool("Effects/Flash")!,
            longer = GameObjectPool.GetObjectFromPool("Effects/Flash", 4)!;
        Assert.Equal(("Effects/Flash", true), (flash.Name, flash.ActiveInScene));
        Loop.Run(0.48f);
        Assert.True(flash.Active);
        // 0.48 and 1.05 make 1.53 seconds, just past the 1.5 of flash, while the copy taken with 4
        // seconds stays awake. Flash is then the free one, so the next request gets the same node.
        Loop.Run(1.05f);
        Assert.Equal((false, true), (flash.Active, longer.Active));
        Assert.Same(flash, GameObjectPool.GetObjectFromPool("Effects/Flash"));
    }

    [Fact]
    public void ATimedCopyReturnsThoughThePoolDoesNotListIt()
    {
        // The list is empty, so the time must come from the call and the prefab is loaded by its
        // name.
        Pool("");
        Node flash = GameObjectPool.GetObjectFromPool("Effects/Flash", 1)!;
        Loop.Run(2.1f);
        Assert.False(flash.Active);
    }

    [Fact]
    public void AnUntimedCopyStaysUntilItIsPushedBack()
    {
        Pool("");
        Node marker = GameObjectPool.GetObjectFromPool("Effects/Marker")!;
        Loop.Run(5);
        Assert.True(marker.Active);
        // Without a time nothing ends the copy; the push puts it to sleep and makes it available
        // to the next request.
        GameObjectPool.PushBackGameObject(marker);
        Assert.False(marker.Active);
        Assert.Same(marker, GameObjectPool.GetObjectFromPool("Effects/Marker"));
        Assert.Null(GameObjectPool.GetObjectFromPool("Effects/Nothing"));
    }

    [Fact]
    public void WhatWasDestroyedIsNotHandedOutAgain()
    {
        Node pool = Pool("""<Item PrefabName="Effects/Flash" TimeToLive="1" PrewarmCount="1"/>""");
        Node flash = GameObjectPool.GetObjectFromPool("Effects/Flash")!;
        flash.Destroy();
        // The run outlasts the destroyed copy's one second, so its pending return comes due on a
        // dead node and must neither fail nor put it back.
        Loop.Run(3);
        Node next = GameObjectPool.GetObjectFromPool("Effects/Flash")!;
        Assert.True(next.IsAlive());
        Loop.Run(3);
        pool.Destroy();
        Loop.Frame(0);
        // Even with the pool's node destroyed, a request must give a living copy.
        Assert.True(GameObjectPool.GetObjectFromPool("Effects/Flash").IsAlive());
    }

    [Fact]
    public void AnEffectReturnsUnderTheNameThatItHadFirst()
    {
        _content.Write(
            "Effects/Blood",
            """<Object><TimeToBlocksContainer time="1" _toBlocksContainer="true"/></Object>"""
        );
        Node pooler = new("Pooler");
        pooler.Add<ObjectPooler>();
        Node blood = ObjectPooler.GetPoolTransform("Blood", "Effects/")!;
        Assert.Same(blood, ObjectPooler.GetPoolTransform("Blood", "Effects/")); // nobody has taken it out yet
        // Moving the node out of its container is what marks it as taken; until then the same node
        // is handed out again.
        blood.SetParent(null);
        Loop.Run(0.5f);
        blood.Name = "renamed";
        Loop.Run(1);
        // The container is chosen by the name at creation: a renamed effect still returns to
        // Pooler/Blood and keeps its new name.
        Assert.Equal((false, "Pooler/Blood/renamed"), (blood.Active, blood.ToString()));

        // switched off from outside it returns soon, unless it is in use again by then
        Node shield = new("Shield");
        blood.SetParent(shield);
        blood.Active = true;
        blood.Active = false;
        blood.Active = true;
        // Both runs of 0.3 seconds stay below the effect's own second, so the return seen at the
        // end comes from switching it off and not from its timer.
        Loop.Run(0.3f);
        Assert.Same(shield, blood.Parent);
        blood.Active = false;
        Loop.Run(0.3f);
        Assert.Equal("Blood", blood.Parent!.Name);
        Assert.Null(ObjectPooler.GetPoolTransform("Nothing", "Effects/"));
    }
}

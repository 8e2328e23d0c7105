/*
 * Checks the service container. Installers register services with a ScopeBuilder, and Build turns
 * them into a Scope that hands out shared instances and runs the phases of its entry points. The
 * nested types are small services, each made for one case, such as a list of rules, a Lazy or a
 * cycle. An error in a phase is collected in the errors list, whereas a wrong registration makes
 * Build throw.
 */
using Xunit;

namespace Farshot.Engine.Tests;

public class ScopeTests
{
    private interface IWallet
    {
        int Coins { get; }
    }

    private interface IRule
    {
        string Name { get; }
    }

    private sealed record Settings(string Language);

    private sealed class Wallet(Settings settings, int coins) : IWallet
    {
        public int Coins => coins;
        public Settings Settings => settings;
    }

    private sealed class SecondRule : IRule
    {
        public string Name => "second";
    }

    private sealed class FirstRule : IRule
    {
        public string Name => "first";
    }

    /// <summary>
    /// Gets the registered rules in the order of registration, hence "second first".
    /// </summary>
    private sealed class RuleBook(IReadOnlyList<IRule> rules)
    {
        public string Names => string.Join(" ", rules.Select(rule => rule.Name));
    }

    /// <summary>
    /// Bank and Customer need each other. The Lazy lets the bank be constructed first and looks up
    /// the customer only when the property is read.
    /// </summary>
    private sealed class Bank(Lazy<Customer> customer)
    {
        public Customer Customer => customer.Value;
    }

    private sealed class Customer(Bank bank)
    {
        public Bank Bank => bank;
    }

    private abstract class Counter : Component
    {
        [Inject] private readonly IWallet wallet = null!;

        [NotAuthored] public List<string> Calls { get; } = [];

        /// <summary>
        /// Reads the injected field, so fields must be filled before this method is called. It is
        /// private and has the same name as the method in ShopCounter, yet both must run, this one
        /// first.
        /// </summary>
        [Inject] private void Construct(Settings settings) => Calls.Add($"{settings.Language} {wallet.Coins}");
    }

    private sealed class ShopCounter : Counter
    {
        [Inject] private void Construct(RuleBook rules) => Calls.Add(rules.Names);
    }

    private sealed class Phased(string id, List<string> log, bool fails) : IInitialize, IPostInitialize, IStart, ITick, IDisposable
    {
        public void Initialize() => Enter("init");
        public void PostInitialize() => Enter("post");
        public void Start() => Enter("start");
        public void Tick() => Enter("tick");
        public void Dispose() => Enter("dispose");

        private void Enter(string phase)
        {
            // Logged before the exception, so the log shows that a failing service still gets its
            // later phases.
            log.Add(id + phase);
            if (fails) throw new InvalidOperationException(id + "failed");
        }
    }

    private sealed class Chicken(Egg egg)
    {
        public Egg Egg => egg;
    }

    private sealed class Egg(Chicken chicken)
    {
        public Chicken Chicken => chicken;
    }

    private readonly List<string> errors = [];

    private Scope Build(params Action<ScopeBuilder>[] installers) =>
        new ScopeBuilder().Install(installers).Build((error, _) => errors.Add(error.Message));

    private static void InstallShop(ScopeBuilder services)
    {
        services.Add(new Settings("fi"));
        // The number of coins is not a service, so the wallet needs a factory that supplies it.
        services.Add(static scope => new Wallet(scope.Get<Settings>(), 12));
        services.Add<SecondRule>();
        services.Add<FirstRule>();
        services.Add<RuleBook>();
        services.Add<Bank>();
        services.Add<Customer>();
    }

    [Fact]
    public void Services_are_injected_into_each_other()
    {
        var scope = Build(InstallShop);
        // The class and its interface lead to the same instance.
        Assert.Same(scope.Get<Wallet>(), scope.Get<IWallet>());
        Assert.Same(scope.Get<Settings>(), scope.Get<Wallet>().Settings);
        Assert.Equal("second first", scope.Get<RuleBook>().Names);
        Assert.Same(scope.Get<Bank>(), scope.Get<Bank>().Customer.Bank);
    }

    [Fact]
    public void Base_class_members_are_injected_first_and_before_creation()
    {
        HeadlessGame game = new();
        game.Host.Install(InstallShop);
        ShopCounter counter = new();
        // The object is inactive, which shows that injection does not wait for it to be activated.
        game.World.Open(new("Scene") { Children = { new SceneObject("shop") { Active = false, Components = { counter } } } });
        Assert.Equal(["fi 12", "second first"], counter.Calls);
    }

    [Fact]
    public void Entry_points_run_in_registration_order_and_one_failure_does_not_stop_them()
    {
        List<string> log = [];
        var scope = Build(
            services => services.Add(_ => new Phased("1.", log, fails: true)),
            services => services.Add(_ => new Phased("2.", log, fails: false)));
        // Runs two phases: each service's Initialize comes before the first PostInitialize.
        scope.Initialize();
        scope.Start();
        scope.Tick();
        scope.Dispose();
        // A disposed scope no longer ticks: this call must add neither a log entry nor an error.
        scope.Tick();
        Assert.Equal("1.init 2.init 1.post 2.post 1.start 2.start 1.tick 2.tick 1.dispose 2.dispose", string.Join(" ", log));
        // The first service fails once in each of its five phases: init, post, start, tick and
        // dispose.
        Assert.Equal(5, errors.Count);
    }

    [Fact]
    public void Registration_errors_name_the_service()
    {
        Assert.Equal("Nothing provides Settings settings for Wallet > Wallet.", MessageOf(services => services.Add<Wallet>()));
        Assert.Equal("A cycle: Chicken > Egg > Chicken. Ask for a Lazy<> in one of them.", MessageOf(services =>
        {
            services.Add<Chicken>();
            services.Add<Egg>();
        }));

        // Only builds and never asks for a service, so these mistakes must be found before the
        // first use.
        string MessageOf(Action<ScopeBuilder> install) => Assert.Throws<InvalidOperationException>(() => Build(install)).Message;
    }
}
